/*
 * Plays one greeting at a time on a model. Init finds the attachment points, Play sets off the
 * movement, effects and sound, and Update, called repeatedly, watches the effects until Done turns
 * true. Clear stops what is running and forgets the model, and Init begins with it.
 */
namespace Quarnel;

/// <summary>Plays a greeting on one model: its movement, and a pack's effects at the model's points.</summary>
public sealed class EmotePresentation
{
    const int CAST_OBJ_ID_MIN = 1, CAST_OBJ_ID_MAX = 5;

    readonly List<Node> m_castObjects = [];
    readonly List<PlayedFX> m_activeAnims = [];
    Node? m_character, m_coreCastObj, m_emoteObj, m_emote2Obj, m_targetObj;
    bool m_active;

    public bool Done { get; private set; }

    public static Node? GetAttachPoint(string name, Node root) => root.Find(name, inactiveToo: true);

    public void Init(Node? model)
    {
        Clear();
        if (model == null) return;
        m_character = model;
        // A model without the named point gets the effect at its own root.
        m_coreCastObj = GetAttachPoint("ACH_CoreCast", model) ?? model;
        m_targetObj = GetAttachPoint("ACH_Target", model) ?? model;
        m_emoteObj = GetAttachPoint("ACH_Item_Emote", model) ?? model;
        m_emote2Obj = GetAttachPoint("ACH_Item_Emote_2", model) ?? model;
        // Looks for ACH_Cast01 to ACH_Cast05. Missing ones are left out with no fallback, so a
        // model with none shows no hand effect.
        for (var i = CAST_OBJ_ID_MIN; i <= CAST_OBJ_ID_MAX; i++)
            if (GetAttachPoint($"ACH_Cast{i:d2}", model) is { } hand) m_castObjects.Add(hand);
    }

    public void Clear()
    {
        Done = false;
        m_active = false;
        m_character = m_coreCastObj = m_targetObj = m_emoteObj = m_emote2Obj = null;
        m_castObjects.Clear();
        foreach (var effect in m_activeAnims) effect.Stop();
        m_activeAnims.Clear();
    }

    public void Prepare() => ViewerKit.ResetTrigger(m_character, ViewerKit.EMOTE_TRIGGER);

    public void Play(string? emote)
    {
        if (m_active) return;
        var pack = EmoteFXPack.GetPack(emote);
        // Set whether or not a pack was found: an unknown greeting still moves the model, without
        // effects or sound.
        ViewerKit.SetTrigger(m_character, ViewerKit.EMOTE_TRIGGER);
        if (pack is not null)
        {
            PlayEffects(pack);
            if (pack.Sound != "") GameCore.Instance?.UICombatSound?.Play(pack.Sound, loop: false);
        }
        // Also set when no effect was started; the next Update then finds nothing playing and
        // reports Done.
        m_active = true;
    }

    public void Update()
    {
        if (!m_active) return;
        // Only the effects are waited for, not the movement or the sound. Done then stays true
        // until Clear, or until an Update during a later greeting.
        Done = !m_activeAnims.Exists(static effect => effect.IsPlaying);
        if (!Done) return;
        m_active = false;
        m_activeAnims.Clear();
    }

    void PlayEffects(EmoteFXPack pack)
    {
        PlayAt(m_coreCastObj, pack.CoreCastFX);
        foreach (var hand in m_castObjects) PlayAt(hand, pack.HandCastFX);
        PlayAt(m_targetObj, pack.TargetFX);
        PlayAt(m_emoteObj, pack.EmoteFX);
        PlayAt(m_emote2Obj, pack.EmoteFX2);
        PlayAt(m_character, pack.WeaponTrail);
    }

    void PlayAt(Node? point, string name)
    {
        if (point == null || name == "") return;
        var layer = Layers.Find(CharacterDef.HERO_VIEWER_FX_LAYER);
        m_activeAnims.Add(ViewerKit.Adopt(FXMgr.PlayFX(name, point, default, default), layer, ViewerKit.NO_ANIM_CTRL));
    }
}
