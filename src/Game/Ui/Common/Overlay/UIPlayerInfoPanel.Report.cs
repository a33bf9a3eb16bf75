/*
 * Shows what a battle brought: a gain in experience, newly unlocked stars and the bar's run to its
 * new value. PlayExpAniamtion notes where the bar stands and where it must end, and OnFrame then
 * moves it there over half a second. The run starts from whatever meterExp holds at that call, so
 * the old value must still be in the bar.
 */
namespace Quarnel;

/// <summary>After a battle: the bar runs to its new value, over its end when the player has reached a new level.</summary>
public partial class UIPlayerInfoPanel
{
    const float EXP_ANIMATION_TIME = 0.5f;

    float m_newLevel, m_newValue, m_lastValue, m_expAnimationTime;
    bool m_isPlayExpAnimation;
    int m_starUnlockNum;

    public void PlayExpAniamtion(UIPlayerInfo newInfo, bool levelUp)
    {
        m_newLevel = newInfo.level;
        // Without a bar or a total both ends stay at 0.99, under the 1 at which OnFrame writes a
        // level.
        m_newValue = m_lastValue = 0.99f;
        if (meterExp != null && newInfo.expTotal > 0)
        {
            m_lastValue = meterExp.Value;
            // With 30 of 100 after a new level the end is 1.3: from 0.8 the bar fills, starts over
            // and stops at 0.3.
            m_newValue = (levelUp ? 1 : 0) + (float)newInfo.expCurrent / newInfo.expTotal;
        }
        (m_isPlayExpAnimation, m_expAnimationTime) = (true, 0);
    }

    public void ShowPlayerAddEXP(int addEXP)
    {
        labelAddExp.Write($"{UIUtility.GetLocal("GAMETHING/PLAYER_EXP")} + {addEXP}");
        labelAddExp.Show(addEXP > 0);
        labelUnlockStars.Show(true);
    }

    /// <summary>One more star.</summary>
    public void SetUnlockStarsInfo()
    {
        if (labelUnlockStars != null) labelUnlockStars.Write(UIUtility.Format(UIUtility.GetLocal("BATTLE_RESULT_NEW_STAR_UNLOCKED"), ++m_starUnlockNum));
    }

    public void ShowNoNewStarUnock() => noStarUnlockRoot.Show(true);

    protected override void OnFrame()
    {
        if (!m_isPlayExpAnimation) return;
        m_expAnimationTime += Clock.Delta;
        // Cleared before the value is worked out, so the last frame still lands exactly on the
        // end.
        m_isPlayExpAnimation = m_expAnimationTime < EXP_ANIMATION_TIME;
        var value = float.Lerp(m_lastValue, m_newValue, Math.Min(1, m_expAnimationTime / EXP_ANIMATION_TIME));
        if (value >= 1)
        {
            value -= 1;
            labelLevel.Write($"{m_newLevel:0}");
        }
        if (meterExp != null) meterExp.Value = value;
    }

    protected override void OnDisabled() => (m_isPlayExpAnimation, m_starUnlockNum) = (false, 0);
}
