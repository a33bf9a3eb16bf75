/*
 * CreateAbility and CreateFX merely store names, so they must come before Fire and PlayFX, which
 * read them. Fire plays the cast effect and keeps the payload's effect in m_nextEffect. OnFrame
 * waits until fxInstance has ended, plays the next effect, and calls Vanish when that has ended
 * too. EndLoop makes sure that a looping effect does end.
 */
namespace Quarnel;

/// <summary>Plays a spell's cast, then what it brings down, and tells when it is over.</summary>
public sealed class SpellAbilityWindow : PreviewStage
{
    const string PREFAB_PATH = "SpellAbilityWindow";
    const float LONGEST_LOOP = 3;

    static readonly Vector3 POSITION = new(10000, 0, 0), DIRECT_FX_POSITION = new(0, 2.72f, 0);

    public Node? hud;
    public Action? FxPlayFinishCallBack;

    string? m_abilityName, m_fxName;
    PlayedFX fxInstance;
    Node? m_nextEffect;
    bool m_isFiring;

    public static SpellAbilityWindow? Instance => SoleViewer<SpellAbilityWindow>.Get(PREFAB_PATH, POSITION);

    public void CreateAbility(string? abilityName) => m_abilityName = abilityName;

    public void CreateFX(string? fxName) => m_fxName = fxName;

    public void Fire(float fov)
    {
        Begin(fov);
        // Set before the lookup, so that a name without ability data still leads OnFrame to Vanish
        // and the caller hears of the end.
        m_isFiring = true;
        if (AbilityData.GetAbilityData(m_abilityName) is not { } ability) return;
        m_nextEffect = FindPayloadEffect(ability);
        // One effect stands for the whole cast: the core's, else the ability's, else the hand's.
        if (ability.GetFXPack() is { } cast) Play(cast.m_coreCastFX ?? cast.m_abilityCastFX ?? cast.m_handCastFX);
        if (FindSound(ability) is { } sound) GameCore.Instance?.UICombatSound?.Play(sound, loop: false);
    }

    /// <summary>Plays the effect that <see cref="CreateFX"/> named, and tells nobody of its end.</summary>
    public void PlayFX(float fov)
    {
        Begin(fov);
        fxInstance = new(FXMgr.PlayFX(m_fxName, hud, DIRECT_FX_POSITION, default));
        fxInstance.Node?.SetLayer(Node.Layer);
    }

    public void Vanish()
    {
        // Cleared before the callback, so that OnFrame does not report the same end again.
        m_isFiring = false;
        FxPlayFinishCallBack?.Invoke();
    }

    public void UnLoad()
    {
        fxInstance.Stop();
        m_isFiring = false;
        m_abilityName = null;
        SetFilming(false);
    }

    protected override void OnFrame()
    {
        if (!m_isFiring || string.IsNullOrEmpty(m_abilityName) || fxInstance.IsPlaying) return;
        // The frame after the cast ends finds m_nextEffect set and plays it; once that is over the
        // field is null, which means the end.
        if (m_nextEffect is null) Vanish();
        else Play(m_nextEffect);
        m_nextEffect = null;
    }

    /// <summary>
    /// Within a payload the effect at the target comes first and the execute effect last, as the
    /// choice for want of a better one.
    /// </summary>
    static Node? FindPayloadEffect(AbilityData ability) => FindInPayloads(ability, static payload =>
        payload.GetFXPack() is { } pack ? pack.m_targetFX ?? pack.m_soldierHitFX ?? pack.m_projectile ?? pack.m_persistentFX ?? pack.m_executeFX : null);

    static string? FindSound(AbilityData ability) =>
        FirstNamed(ability.SoundPackData.CastSound, ability.SoundPackData.ExecuteSound) ?? FindInPayloads(ability,
            static payload => FirstNamed(payload.SoundPack.ProjHitSound, payload.SoundPack.ProjLaunchSound, payload.SoundPack.TickSound));

    static string? FirstNamed(params string[] sounds) => sounds.FirstOrDefault(static sound => sound != "");

    /// <summary>What the first payload has that has one; what a payload's chain has counts for the payload after it.</summary>
    static T? FindInPayloads<T>(AbilityData ability, Func<AbilityDataPayload, T?> own) where T : class
    {
        T? found = null;
        foreach (var payload in ability.Payloads)
        {
            // If payload 1 has X in its chain alone and payload 2 has Y itself, Y wins. If payload
            // 2 has none itself, X is kept and the search stops there, even if payload 3 has one.
            found = own(payload) ?? found;
            if (found is not null) break;
            found = payload.Chain().Select(own).FirstOrDefault(static thing => thing is not null);
        }
        return found;
    }

    void Begin(float fov)
    {
        // An EndLoop still pending from the effect before would cut the new one short.
        CancelCalls();
        fxInstance.Stop();
        m_nextEffect = null;
        m_camera?.Camera?.FieldOfView = fov;
        SetFilming(true);
    }

    void Play(Node? effect)
    {
        fxInstance = ViewerKit.Adopt(FXMgr.PlayFX(effect, hud, default, default), Node.Layer, ViewerKit.NO_ANIM_CTRL);
        CancelCalls();
        // The limit holds for one effect: a looping cast and a looping payload effect get 3
        // seconds each, plus the time they take to die down.
        Call(nameof(EndLoop), LONGEST_LOOP);
    }

    /// <summary>In battle an effect that loops ends with its payload; here nothing else would end it.</summary>
    void EndLoop() => fxInstance.End();

    [Template(PREFAB_PATH)]
    static void Build(Node set)
    {
        var window = Furnish<SpellAbilityWindow>(set, AbilityWindow.LAYER, new(0, 6, 14), 30);
        window.hud = ViewerKit.AddSpot(set, "Effect");
        StageFloor.Add(set, 6);
    }
}
