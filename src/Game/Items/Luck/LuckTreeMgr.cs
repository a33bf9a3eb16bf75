/*
 * Runs the visit to the luck tree as a state machine and decides which of its lights show in the
 * town. It starts in SpriteShow; EntryScreen moves it to Idle, and a click starts FlyIn, OnCenter
 * and the event that opens the target's view. TurnBack leads through FlyOut to Idle again, from
 * where ExitScreen returns to SpriteShow. The chosen type in m_curLuckSpriteType drives the two
 * flying states, so it has to change together with the state. Sprites register themselves here,
 * and a type without a living sprite can't be visited.
 */
namespace Quarnel;

/// <summary>Which of the tree's sprites is being visited, and what each has to show.</summary>
public sealed class LuckTreeMgr : Component, ILuckTreeInfoProvider
{
    const string k_SpriteFlyIn = "FlyIn", k_SpriteOnCenter = "OnCenter", k_SpriteFlyOut = "FlyOut", k_idle = "Idle", k_SpriteShow = "SpriteShow";
    const string SEEN_TABLE = "MysteryChestTable";

    sealed class Shared { public LuckTreeMgr? s_instance; }

    readonly Dictionary<LuckSpriteType, LuckTreeSpriteFlyItem> m_flyItemList = [];
    LuckSpriteType m_curLuckSpriteType = LuckSpriteType.None;
    SimpleStateMachine m_sm = null!;

    public event Action<LuckSpriteType>? OnTargetUIShow;

    /// <summary>
    /// Creates the manager on first use and remembers it in the World's shared state, so asking for
    /// it is enough to start the state machine.
    /// </summary>
    public static LuckTreeMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("LuckTreeMgr").Add<LuckTreeMgr>());

    public bool MythicalUnlocked => PlayerMgr.LocalPlayerLevel >= GameCore.Configuration.GetInt("MythicalSpiritUnlockLevel", 20);
    public bool NoticeFortuneteller => PlayerMgr.GetLocalPlayer()?.fortuneTellerMgr.isFreePlay == true;
    /// <summary>
    /// Without a player or a key item the comparison is with null, which gives false.
    /// </summary>
    public bool NoticeLegendary => PlayerMgr.GetLocalPlayer()?.GetItem(ItemMgr.CHEST_GOLD_KEY)?.number > 0;
    public bool NoticeMysteryChest => MysteryChest is { } chest && Told.IsNew(SEEN_TABLE, chest.heroLoot);

    static MysteryChestData? MysteryChest => PlayerMgr.GetLocalPlayer()?.mysteryChest;

    /// <summary>To have been asked for is all that it needs.</summary>
    public void Init() { }

    public void RegistSpriteFlyItem(LuckTreeSpriteFlyItem? item)
    {
        if (item == null) return;
        if (SpriteOf(item.LuckSpriteType) is not null) Log.Info($"LuckTreeMgr.RegistSpriteFlyItem has a same key ={item.LuckSpriteType}");
        m_flyItemList[item.LuckSpriteType] = item;
        // The handler does nothing, but the sprite records a landing only if it has one.
        item.onSpriteFlyEnd = static (_, _) => { };
    }

    /// <summary>
    /// Legendary and Shining share one provider; which chest it stands for was set by ShowTarget.
    /// </summary>
    public ILuckTreeSubViewInfoProvider? GetLuckTreeSubViewInfo(LuckSpriteType luckSpriteType) => luckSpriteType switch
    {
        LuckSpriteType.Mythical => new UIMyteryChestData { mysteryChestData = MysteryChest, tipsLocTag = "LUCKTREE/MYTHICAL_TIPS" },
        LuckSpriteType.Daily => DailyLoginMgr.Instance,
        LuckSpriteType.Legendary or LuckSpriteType.Shining => ChestSnapshot.Instance,
        LuckSpriteType.Fortune => PlayerMgr.GetLocalPlayer()?.fortuneTellerMgr,
        _ => null,
    };

    public void EntryScreen()
    {
        if (m_sm.IsState(k_SpriteShow)) m_sm.Transition(k_idle);
    }

    public bool NotifySpriteClick(LuckSpriteType luckSpriteType)
    {
        // In the middle of a visit nothing changes; the answer only tells whether the click meant
        // the sprite already chosen. With Daily in the centre, Daily gives true and Fortune false.
        if (m_sm.State is not (k_idle or k_SpriteShow)) return luckSpriteType == m_curLuckSpriteType;
        if (SpriteOf(luckSpriteType) is null) return false;
        if (luckSpriteType == LuckSpriteType.Daily) ManorMgr.Instance.DailyLogin();
        else if (luckSpriteType != LuckSpriteType.Fortune) SoundMgr.PlayUISound("tree_open_chest_sequence");
        m_sm.Transition(k_SpriteFlyIn);
        m_curLuckSpriteType = luckSpriteType;
        return true;
    }

    public void TurnBack()
    {
        // Only a sprite in the centre can be sent back, so a second call while it flies out just
        // logs.
        if (!m_sm.IsState(k_SpriteOnCenter))
        {
            Log.Info($"Can not do any thing in state:{m_sm.State}");
            return;
        }
        m_sm.Transition(k_SpriteFlyOut);
        m_curLuckSpriteType = LuckSpriteType.None;
    }

    public void ExitScreen()
    {
        // A visit has to be ended with TurnBack before the screen can be left.
        if (!m_sm.IsState(k_idle)) return;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        m_sm.Transition(k_SpriteShow);
    }

    public void UpdateMysteryChestLocal()
    {
        // The notice is true only if there is a chest, which is why the chest can be used here
        // without a check of its own.
        if (NoticeMysteryChest) Told.Note(SEEN_TABLE, MysteryChest!.heroLoot);
    }

    /// <summary>No lights dance round a tree that is still bare.</summary>
    public void UpdateCitySprites() => ShowInCity(m_sm.IsState(k_SpriteShow));

    protected override void OnCreated()
    {
        m_sm = SimpleStateMachine.CreateSSM(Node, "LuckTreeControl");
        m_sm.AddState(new(k_idle));
        m_sm.AddState(new(k_SpriteFlyIn, update: AwaitChoice));
        m_sm.AddState(new(k_SpriteOnCenter, entry: _ => ShowTarget()));
        m_sm.AddState(new(k_SpriteFlyOut, entry: _ => OnTargetUIShow?.Invoke(LuckSpriteType.None), update: AwaitReturn));
        m_sm.AddState(new(k_SpriteShow, entry: _ => ShowInCity(true), exit: _ => ShowInCity(false)));
        // The states must all be added before the first transition.
        m_sm.Transition(k_SpriteShow);
    }

    LuckTreeSpriteFlyItem? SpriteOf(LuckSpriteType type) => m_flyItemList.GetValueOrDefault(type).OrNone();

    void AwaitChoice()
    {
        // Moves on once a type is chosen; NotifySpriteClick sets it right after entering this
        // state.
        if (m_curLuckSpriteType != LuckSpriteType.None) m_sm.Transition(k_SpriteOnCenter);
    }

    void AwaitReturn()
    {
        // TurnBack clears the type after entering FlyOut, and that lets the machine come to rest.
        if (m_curLuckSpriteType == LuckSpriteType.None) m_sm.Transition(k_idle);
    }

    void ShowTarget()
    {
        Log.Info("Show Target UI");
        // The chest is picked before the event, so that listeners asking the shared ChestSnapshot
        // get the right one.
        if (m_curLuckSpriteType == LuckSpriteType.Legendary) ChestSnapshot.Instance.SetCurrentChest("Gold");
        if (m_curLuckSpriteType == LuckSpriteType.Shining) ChestSnapshot.Instance.SetCurrentChest("Silver");
        OnTargetUIShow?.Invoke(m_curLuckSpriteType);
        // Noted as seen only after the event, so its listeners can still find the chest new.
        if (m_curLuckSpriteType == LuckSpriteType.Mythical) UpdateMysteryChestLocal();
    }

    void ShowInCity(bool isShown)
    {
        // The treasure building must exist and be unlocked, or all lights stay off. With the
        // default level of 20, a player at 19 sees the others but not the Mythical one.
        var isInBloom = isShown && BuildingBehavior.Instance.GetInst(BuildingType.BUILDING_TREASURE) is { isLock: false };
        foreach (var (type, sprite) in m_flyItemList) sprite.OrNone().Show(isInBloom && (type != LuckSpriteType.Mythical || MythicalUnlocked));
    }
}
