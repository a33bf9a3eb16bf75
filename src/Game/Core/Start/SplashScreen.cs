/*
 * Plays an opening tween, then a looping one while it checks every 0.1 seconds whether the main
 * level can be loaded. Once it can, the level is loaded after a short delay.
 */
namespace Quarnel;

/// <summary>A plain splash that shows how far a level has come, and goes there.</summary>
public sealed class SplashScreen : Component
{
    const float CHECK_INTERVAL = 0.1f;

    public string mainLevel = "Main";
    public Picture logo = null!;
    public WidgetTween initTweener = null!, loopTweener = null!;
    public Label infoLabel = null!;
    public float loadMainLevelDelay = 0.25f;

    protected override void OnCreated()
    {
        logo.Alpha = 0;
        // Both tweens are held back here: the first starts on the first frame, the second when the
        // first has finished.
        initTweener.Enabled = loopTweener.Enabled = false;
        infoLabel.Node.Active = false;
        initTweener.OnFinished.Add(ShowProgress);
    }

    protected override void OnFirstFrame() => initTweener.Enabled = true;

    void ShowProgress()
    {
        loopTweener.Enabled = true;
        infoLabel.Node.Active = true;
        Check();
    }

    void Check()
    {
        var isThere = Scene.CanLoad(mainLevel);
        // There is no value between: the label reads 0.0% until the level can be loaded, then
        // 100.0%.
        infoLabel.Text = $"Loading... {(isThere ? 100 : 0):0.0}%";
        if (isThere) Call(nameof(LoadMainLevel), loadMainLevelDelay);
        else Call(nameof(Check), CHECK_INTERVAL);
    }

    void LoadMainLevel() => Scene.Load(mainLevel, add: false, slowly: true);
}
