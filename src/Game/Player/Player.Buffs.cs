/*
 * Holds the player's buffs, tells listeners when they are replaced, and counts the beginner buff
 * down without a timer.
 */
namespace Quarnel;

public sealed partial class Player
{
    long m_beginnerBuffRemainingTime, m_beginnerBuffInitTime;

    public PlayerBuffs? buffs;

    public event Action? OnBuffNotify;

    /// <summary>Milliseconds; below 0 once the buff has run out.</summary>
    public long beginnerBuffRemainingTime
    {
        // Worked out at each read: 5000 set at clock 100000 gives 3000 at 102000.
        get => m_beginnerBuffRemainingTime + m_beginnerBuffInitTime - QUtility.NowMilliSec;
        set => (m_beginnerBuffRemainingTime, m_beginnerBuffInitTime) = (value, QUtility.NowMilliSec);
    }

    public void UpdateBuffs(PlayerBuffs? _buffs)
    {
        buffs = _buffs;
        OnBuffNotify?.Invoke();
    }
}
