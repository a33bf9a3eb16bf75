/*
 * Compares the indicators that reached an army before with those that reach it now, and keeps the
 * texts of the difference. Both text lists describe the latest call only, since initialising and
 * updating each empty them first. Initialising sets the baseline silently; later updates compare
 * against it.
 */
namespace Quarnel;

/// <summary>What an army announces when deploy abilities begin or cease to reach it.</summary>
public sealed class ArmyDeployTextMgr
{
    readonly List<DeployAbilityIndicator> m_activeIndicators = [];
    readonly List<string> m_deletionStrings = [], m_addedStrings = [];

    public IReadOnlyList<string> GetAddedStrings() => m_addedStrings;
    public IReadOnlyList<string> GetDeletionStrings() => m_deletionStrings;

    public void InitializeIndicators(List<DeployAbilityIndicator> indicators)
    {
        m_deletionStrings.Clear();
        m_addedStrings.Clear();
        m_activeIndicators.Clear();
        m_activeIndicators.AddRange(indicators);
    }

    /// <summary>
    /// With A and B active and B and C passed in, A's text is listed as deleted, C's as added, and
    /// B stays silent.
    /// </summary>
    public void UpdateIndicators(List<DeployAbilityIndicator> indicators)
    {
        m_deletionStrings.Clear();
        m_addedStrings.Clear();
        // Runs backwards so that RemoveAt shifts only entries already visited.
        for (var i = m_activeIndicators.Count - 1; i >= 0; i--)
        {
            var indicator = m_activeIndicators[i];
            if (indicators.Contains(indicator)) continue;
            m_activeIndicators.RemoveAt(i);
            if (indicator.DeactivateText != "") m_deletionStrings.Add(indicator.DeactivateText);
        }
        foreach (var indicator in indicators)
        {
            if (m_activeIndicators.Contains(indicator)) continue;
            m_activeIndicators.Add(indicator);
            if (indicator.ActivateText != "") m_addedStrings.Add(indicator.ActivateText);
        }
    }
}
