namespace Quarnel;

/// <summary>The button beside a hero who can awaken, and the window that it opens over his pages.</summary>
public sealed class UIAwakeningDoor : Component
{
    public Button buttonAwaken = null!, buttonCloseAwakening = null!;
    public Node window = null!;
    public UIHeroAwakening heroAwakening = null!;

    UIHeroInfo? m_hero;
    string m_shown = "";

    /// <param name="hero">Null for somebody else's, or one who is not owned.</param>
    public void SetInfo(UIHeroInfo? hero)
    {
        if (hero?.id != m_hero?.id) Close();
        m_hero = hero;
        buttonAwaken.Show(hero is not null && MgrResAwakening.HasAwakeningRes(hero.id));
        RefreshPages();
    }

    protected override void OnCreated()
    {
        buttonAwaken.OnClick.Add(Open);
        buttonCloseAwakening.OnClick.Add(Close);
    }

    protected override void OnEnabled() => AwakeningMgr.OnAwakeningUpdated += RefreshPages;

    protected override void OnDisabled()
    {
        AwakeningMgr.OnAwakeningUpdated -= RefreshPages;
        Close();
    }

    /// <summary>All that the pages are made of.</summary>
    static string HoldingsOf(string heroId) => string.Join(' ', MgrResAwakening.GetAllAwakeningRes(heroId).Select(row => (
        PlayerMgr.GetLocalPlayer()?.GetItem(row.awakeninScrollShard)?.number,
        PlayerMgr.GetLocalPlayer()?.GetItem(row.awakeningScroll)?.number,
        AwakeningMgr.IsCompleteAwakeningTrial(heroId, row.awakeningType))));

    void Open()
    {
        if (m_hero is not { id: var id }) return;
        if (!AwakeningMgr.CanAwakening(id, allowZeroShard: true))
        {
            var text = UIUtility.GetLocal("AWAKENING/CAN_NOT_TRIGGER_AWAKEN");
            GameUI.Message(UIUtility.Format(text, UIUtility.GetLocal(HeroMgr.GetDef(id)!.DisplayName)), GameUI.MessageType.Warning);
            return;
        }
        var hasLapsed = AwakeningMgr.GetAwakeningTrial(id) is not null && !AwakeningMgr.IsInAwakeningTrialProgress(id);
        if (hasLapsed) AwakeningMgr.RefreshAwakeningTrial();        // brings the scroll back
        window.Active = true;
        MakePagesAnew();
    }

    void Close() => window.Active = false;

    public void MakePagesAnew()
    {
        m_shown = "";
        RefreshPages();
    }

    /// <summary>New pages lose the player's place, so they are made only when something has changed.</summary>
    public void RefreshPages()
    {
        if (m_hero is null || !window.Active) return;
        var holdings = HoldingsOf(m_hero.id);
        if (holdings == m_shown) return;
        m_shown = holdings;
        heroAwakening.SetInfo(m_hero);
        heroAwakening.TurnToPageWorthSeeing();
    }
}
