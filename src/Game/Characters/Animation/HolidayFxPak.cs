/*
 * Watches the state on the animator's layer 0 and plays the sound listed for its kind of movement.
 * Each frame compares the state's hash and position with those of the frame before to notice an
 * entry. An entry chooses the sound and plays it at once; afterwards it sounds again each time the
 * position passes the next mark. The sound source is made only when the first sound is due.
 */
namespace Quarnel;

/// <summary>Something that a figure carries and that sounds as it moves, such as a small bell: when a movement begins, and again while it lasts.</summary>
public sealed class HolidayFxPak : Component
{
    public enum HolidayAnimType { None, Locomotion, DefaultAttack, ActiveAbility, Die, Victory }

    public readonly record struct HolidaySoundInfo(HolidayAnimType m_type, string m_soundName);

    public List<HolidaySoundInfo> m_soundList = [];

    Animator? m_animator;
    SoundSource? m_audioSource;
    string? m_soundName;
    int m_state;
    float m_at, m_nextTrigger;

    /// <param name="sounds">"Locomotion:fx_small_bell;Victory:fx_small_bell"</param>
    public static List<HolidaySoundInfo> Read(string sounds) =>
    [
        .. sounds.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static entry => entry.Split(':'))
            .Select(static parts => new HolidaySoundInfo(Enum.Parse<HolidayAnimType>(parts[0]), parts[1])),
    ];

    protected override void OnFirstFrame()
    {
        m_animator = Node.Get<Animator>();
        // Without an animator there is nothing to watch, so the component switches itself off.
        Enabled = m_animator != null;
    }

    protected override void OnFrame()
    {
        if (m_animator is not { Initialised: true } animator) return;
        var state = animator.State(0);
        // A position that falls back means that the same state began again, which the hash alone
        // would not show.
        var hasEntered = state.Hash != m_state || state.At < m_at;
        m_state = state.Hash;
        m_at = state.At;
        if (hasEntered) m_soundName = GetSoundInfo(MovementOf(state.Name));
        // Entered at position 0 with a length of 2, a state sounds at once and next when its
        // position exceeds 2. A null name stays silent until another entry.
        if (m_soundName is null || !hasEntered && state.At <= m_nextTrigger) return;
        m_nextTrigger = state.At + state.Length;
        SoundMgr.PlayRandom(m_soundName, Source(), loop: false);
    }

    static HolidayAnimType MovementOf(string state) => state switch
    {
        "Locomotion" or "Walk" => HolidayAnimType.Locomotion,
        CombatWords.STATE_ATTACK_1 or CombatWords.STATE_ATTACK_2 or CombatWords.STATE_ATTACK_3 => HolidayAnimType.DefaultAttack,
        "Ability01" => HolidayAnimType.ActiveAbility,
        "Die" => HolidayAnimType.Die,
        "Victory" => HolidayAnimType.Victory,
        _ => HolidayAnimType.None,
    };

    /// <summary>
    /// When nothing matches, Find gives a default struct whose name is null. Of several entries for
    /// one type the first counts.
    /// </summary>
    string? GetSoundInfo(HolidayAnimType type) => m_soundList.Find(sound => sound.m_type == type).m_soundName;

    SoundSource Source()
    {
        if (m_audioSource.OrNone() is { } known) return known;
        m_audioSource = Node.Add<SoundSource>();
        SoundMgr.SetupAudioSource(m_audioSource, "Movement");
        return m_audioSource;
    }
}
