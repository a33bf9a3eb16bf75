/*
 * Runs the units of one opening through a machine with two states. In idle, GoOn moves to the
 * summon state while units remain; PresentNext gives the next one to the plain or the EX panel,
 * whose OnSummonComplete leads back to idle. Once the list is used up, End closes the dialog and
 * opens the list of gains if there are items.
 */
namespace Quarnel;

/// <summary>Presents new units one after the other, and then what else came with them.</summary>
public sealed class GameDialogHeroSummoned : Component, IGameDialog<HeroSummonedInfo>
{
    public const string NAME = "HeroSummoned";

    const string k_summon = "summon", k_idle = "Idle";

    public UIHeroSummoned heroSummoned = null!;
    public UIHeroSummonedEX heroSummonedEX = null!;

    List<UIHeroSummonedInfo> m_infos = [];
    HeroSummonedInfo? m_summonInfo;
    int m_index;
    SimpleStateMachine m_sm = null!;
    /// <summary>
    /// m_isOver lets the end happen once per opening, however often GoOn is called in idle.
    /// </summary>
    bool m_skip, m_isOver;

    public void OnOpen(HeroSummonedInfo opening)
    {
        m_isOver = false;
        m_summonInfo = opening;
        // The list has precedence over the single unit. With neither, the list is empty and GoOn
        // goes straight to the end.
        SetInfos(opening.infos ?? (opening.info is { } one ? [one] : []));
    }

    public void SetInfos(List<UIHeroSummonedInfo> infos)
    {
        m_index = 0;
        m_infos = infos;
        m_skip = GameCore.Configuration.GetBool("HeroSummonedCanSkip", true);
    }

    public void ToNextItem() => m_sm.Transition(k_idle);

    public void SetSummonInfo(UIHeroSummonedInfo info)
    {
        var panel = info.isRarity ? heroSummonedEX : heroSummoned;
        // Rarity and skip must be set before Show, because enabling the panel already plays the
        // light they select. The EX panel is given SSR whatever the unit's own Rarity says.
        panel.PreSetCurRarity = info.isRarity ? Rarity.SSR : info.Rarity;
        // m_index is still this unit's own place here, so the first unit is presented in full and
        // only later ones in short. Units with isRarity are never shortened.
        panel.SetSkip(!info.isRarity && m_skip && m_index > 0);
        panel.Show(true);
        panel.SetInfo(info);
    }

    protected override void OnCreated()
    {
        heroSummoned.OnSummonComplete = ToNextItem;
        heroSummonedEX.OnSummonComplete = ToNextItem;
        m_sm = SimpleStateMachine.CreateSSM(Node, "Summon");
        m_sm.AddState(new(k_idle, EmptyStage, GoOn));
        m_sm.AddState(new(k_summon, PresentNext));
        m_sm.Transition(k_idle);
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        heroSummoned.Show(false);
        heroSummonedEX.Show(false);
        ToNextItem();       // closed from outside, it would wait at its next opening for a panel that is gone
    }

    static void EmptyStage(string previous)
    {
        if (HeroSummonedViewer.InstanceValid) HeroSummonedViewer.Instance!.Clear();
    }

    void PresentNext(string previous)
    {
        SetSummonInfo(m_infos[m_index]);
        // Raised only after the presentation, which reads it to recognise the first unit. With
        // three units it passes 0, 1 and 2, and at 3 GoOn ends.
        m_index++;
    }

    void GoOn()
    {
        if (m_index < m_infos.Count) m_sm.Transition(k_summon);
        else if (!m_isOver) End();
    }

    void End()
    {
        // Taken out and cleared before the dialog closes, so that whatever closing sets off here
        // finds the opening finished; the gains are then opened from the local copy.
        var opening = m_summonInfo;
        m_summonInfo = null;
        m_isOver = true;
        GameUI.CloseDialog(NAME);
        if (opening is { hasItems: true }) GameThingGains.Open(opening.itemsTitle, "", opening.items ?? [], playerIsUpdated: true);
    }
}

/// <summary>Puts the rarest units last.</summary>
public sealed class SortHeroInfo : IComparer<UIHeroSummonedInfo>
{
    /// <summary>
    /// False sorts before true, and null counts as not rare. Units alike in this compare as equal,
    /// so List.Sort does not promise to keep their order.
    /// </summary>
    public int Compare(UIHeroSummonedInfo? x, UIHeroSummonedInfo? y) => (x?.isRarity ?? false).CompareTo(y?.isRarity ?? false);
}
