namespace Quarnel;

/// <summary>A player's units as the hero screens show them: what is listed, which one is looked at, and what happens to them.</summary>
public partial class PlayerSnapshot : IPlayerInfoProvider, IHeroInfoProvider
{
    sealed class Shared
    {
        public PlayerSnapshot? s_instance;
        public string? s_preSetLoadHeroId;
        public Action<string>? onGlobalHeroFocus;
        public List<string> states = [];
    }

    protected readonly Player? owner;
    protected readonly HeroMgr? heroMgr;
    public ScreenUnitType curScreenType = ScreenUnitType.HERO;
    protected PeekPlayerContext? m_peekInfo;

    readonly UIPlayerInfo playerInfo = new();

    /// <summary>The player chose the list the last time.</summary>
    public bool TurnToList;

    /// <param name="instance">Null for somebody else's units.</param>
    /// <param name="temp">Shows, but does not follow what happens.</param>
    public PlayerSnapshot(Player? instance, bool temp)
    {
        owner = instance;
        if (owner is null) return;
        PlayerMgr.FillInfo(owner, playerInfo);
        if (!temp)
        {
            heroMgr = owner.HeroMgr;
            Follow(owner, heroMgr);
        }
        onGlobalHeroFocus += UpdateGlobalFocus;
    }

    /// <summary>Somebody points at a unit in the list.</summary>
    public static event Action<string>? onGlobalHeroFocus { add => S.onGlobalHeroFocus += value; remove => S.onGlobalHeroFocus -= value; }

    /// <summary>The local player's.</summary>
    public static PlayerSnapshot Instance => S.s_instance ??= new(PlayerMgr.GetLocalPlayer(), false);

    public UIPlayerInfo PlayerInfo => playerInfo;
    public ICollection<string> States => S.states;

    public bool IsDefeatHint { get; set; }
    public string DefeatHintUnitId { get; set; } = "";
    public DefeatHintType HintType { get; set; } = DefeatHintType.StarUp;
    public int ForceToTab { get; set; }

    static Shared S => World.State<Shared>();

    public static void FocusHero(string id) => S.onGlobalHeroFocus?.Invoke(id);

    /// <summary>The next unit to be looked at is this one.</summary>
    public static void PreFocusHero(string? id) => S.s_preSetLoadHeroId = id;

    public virtual bool isPeek() => false;

    public virtual PeekPlayerContext? GetPeekInfo() => m_peekInfo;

    public virtual Hero? GetUnit(string id, bool create) => HeroMgr.GetUnit(id, create);

    public ScreenUnitType GetScreenUnitType() => curScreenType;

    /// <summary>The lists follow when they are asked for.</summary>
    public void SetScreenUnitType(ScreenUnitType type) => curScreenType = type;

    public bool SwitchListView() => TurnToList = true;

    public bool TurnBack()
    {
        TurnToList = false;
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_hero_btn_back" });
        return true;
    }
}
