/*
 * Turns the count of finished start steps into a fraction for the loading screen. BeginStep and
 * RunGroup raise the count.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    int m_startStep;
    string m_stepDescription = "";

    /// <summary>
    /// The 10 is the resource update: step 1 stands at 1/18, step 2 at 11/18. Nine steps or more
    /// give 1.
    /// </summary>
    static ReadOnlySpan<int> STEP_WEIGHTS => [1, 10, 1, 1, 1, 1, 1, 1, 1];

    public bool TaskHasProgress => true;
    public float TaskProgress => CalcTotalProgress(m_startStep);
    /// <summary>Where the progress stands when the present step is over.</summary>
    public float TaskProgressNext => CalcTotalProgress(m_startStep + 1);
    public string TaskDescription => m_stepDescription;

    public static float CalcTotalProgress(int step)
    {
        var (done, total) = (0, 0);
        for (var i = 0; i < STEP_WEIGHTS.Length; i++)
        {
            total += STEP_WEIGHTS[i];
            if (i < step) done += STEP_WEIGHTS[i];
        }
        return (float)done / total;
    }

    void BeginStep(string text)
    {
        m_startStep++;
        m_stepDescription = UIUtility.GetLocal(text);
    }
}
