namespace Quarnel;

/// <summary>The player's boxes of runes. The server only keeps their lists; the runes are moved from here.</summary>
public sealed class GameDialogRunePreset : Component, IGameDialog<IRuneInfoProvider>, IRuneSlotHost
{
    sealed class Shared
    {
        public Action<bool>? HandleOnLoadClick;
        public Action<int, string>? HandleOnNameReceive;
        public Action<RunePreset>? onLoadRunePresetReceive;
        public Action? onRefused;
    }

    public ScrollView? runePresetScroll;
    public Grid runePresetGrid = null!;
    public Template runePresetItem = null!, gemUnlockPrefab = null!;
    public Button? btnClose, btnChangeName, btnPopupClose;
    public Node? popup;
    public TextInput input = null!;
    public Label? dialogTitle, popTitle;

    IRuneInfoProvider? m_infoProvider;
    UIRunePresetItem? m_item;       // the one that is being named

    /// <summary>Before a box is put on: the hero is to take everything off.</summary>
    public static Action<bool>? HandleOnLoadClick { get => S.HandleOnLoadClick; set => S.HandleOnLoadClick = value; }

    public static Action<int, string>? HandleOnNameReceive { get => S.HandleOnNameReceive; set => S.HandleOnNameReceive = value; }

    public static Action<RunePreset>? onLoadRunePresetReceive
    {
        get => S.onLoadRunePresetReceive;
        set => S.onLoadRunePresetReceive = value;
    }

    /// <summary>The server has not saved a box, or not loaded it.</summary>
    public static Action? onRefused { get => S.onRefused; set => S.onRefused = value; }

    static Shared S => World.State<Shared>();

    static int FreeCount => GameCore.Configuration.GetInt("RunePresetFreeCount", 5);

    static int BoxCount => Math.Max(FreeCount, PlayerMgr.Instance.RunePresetTotalIndex);

    public static void Reset()
    {
        S.HandleOnLoadClick = null;
        S.HandleOnNameReceive = null;
        S.onLoadRunePresetReceive = null;
        S.onRefused = null;
    }

    public void OnOpen(IRuneInfoProvider info)
    {
        m_infoProvider = info;
        HandleOnPresetRuneListClick();
    }

    public void HandleRuneUpdateNameSelect(UIRunePresetItem item)
    {
        m_item = item;
        if (item.m_info is not { runeId.Count: > 0 } info) return;
        popup.Show(true);
        input.Value = info.soltName;
    }

    public void HandleItemSelectedPress(string runeID)
    {
        if (Numbers.Int(runeID) is { } id)
            GameUI.Common?.ShowRuneTips(Vector3.Zero, SnapshotUtility.GetRuneItemInfo(UIRunePresetItem.FindRune(id)));
    }

    public void HandleItemSelectedRelease() => GameUI.Common?.HideToolTips(null);

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(Close);
        btnChangeName?.OnClick.Add(OnBtnNameChangeClick);
        btnPopupClose?.OnClick.Add(ClosePop);
        dialogTitle.Write(UIUtility.GetLocal("RUNE/PRESET_TITLE"));
        popTitle.Write(UIUtility.GetLocal("RUNE/POP_TITLE"));
    }

    protected override void OnEnabled()
    {
        ClosePop();
        HandleOnNameReceive += HandleOnNameReceived;
        onLoadRunePresetReceive += HandleOnMessageReceive;
        onRefused += HandleOnPresetRuneListClick;
    }

    protected override void OnDisabled()
    {
        HandleOnNameReceive -= HandleOnNameReceived;
        onLoadRunePresetReceive -= HandleOnMessageReceive;
        onRefused -= HandleOnPresetRuneListClick;
    }

    static void Close() => GameUI.CloseDialog("RunePreset");

    static void HandleCostConfirm()
    {
        PlayerMessage.SendUnlockPresetRuneReq(PlayerMgr.Instance.RunePresetTotalIndex);
        Close();
    }

    void HandleOnPresetRuneListClick()
    {
        QUtility.ClearChildren(runePresetGrid.Node);
        for (var index = 1; index <= BoxCount; index++)
        {
            var stored = PlayerMgr.Instance.presetRune.GetValueOrDefault(index);
            var box = runePresetItem.Make<UIRunePresetItem>(runePresetGrid.Node);
            box.Node.Name = "box" + index;
            box.SetInfo(new() { index = index, soltName = stored?.soltName ?? "", runeId = [.. stored?.runeId ?? []] });
        }
        if (BoxCount < GameCore.Configuration.GetInt("RunePresetMaxCount", 10)) gemUnlockPrefab.Make(runePresetGrid.Node);
        Call(nameof(FilterScrollView));
    }

    void FilterScrollView() => GearLooks.Arrange(runePresetGrid, runePresetScroll);

    void OnBtnNameChangeClick()
    {
        ClosePop();
        if (m_item.OrNone()?.m_info is { } info) PlayerMessage.SendUpdatePresetRuneNameReq(Markup.Strip(input.Value), info.index);
    }

    void HandleOnNameReceived(int index, string name) =>
        runePresetGrid.Node.Child("box" + index)?.Get<UIRunePresetItem>()?.ShowName(name);

    void ClosePop() => popup.Show(false);

    void UnlockRequest()
    {
        var cost = GameCore.Configuration.GetInt("GemUnlockScale", 100) * (BoxCount - FreeCount + 1);
        GameUI.PromptGemCost("RUNE/UNLOCK_MORE_TITLE", "RUNE/UNLOCK_MORE_CONTENT", cost, UIUtility.GetGemIcon(),
            HandleCostConfirm, needLoc: true, canOffer: PlayerMgr.GetLocalPlayer()?.gemCurrency >= cost);
    }

    void HandleOnMessageReceive(RunePreset preset)
    {
        var worn = WornRunes.OfCurrentHero();
        if (preset.runeId.Count == 0 || HeroMgr.GetUnit(worn.HeroId, false) is null || worn.Are(preset.runeId)) return;
        HandleOnLoadClick?.Invoke(true);
        var isComplete = true;
        foreach (var id in preset.runeId)
        {
            if (UIRunePresetItem.FindRune(id) is { } rune) PutOn(rune, worn.HeroId);
            else isComplete = false;
        }
        if (!isComplete) GameUI.Warn("RUNE/PRESET_CANNOT_GET_RUNE");
        Close();
    }

    void PutOn(Rune rune, string heroId)
    {
        if (m_infoProvider is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        var wearer = player.HeroMgr.ReadyHeroes.Find(hero => hero.info.runes.Exists(worn => worn.id == rune.id))?.info.id;
        if (wearer == heroId) return;

        // A rune that would refuse this hero stays on the one it is bound to.
        var mayMove = rune.soulBind == "" || rune.soulBind == heroId;
        if (wearer is not null && mayMove && !m_infoProvider.RemoveHeroRune((int)rune.slot, rune.id.ToString(), wearer)) return;
        if (mayMove) m_infoProvider.EquipRune((int)rune.slot, rune.id.ToString(), heroId);
        else GameUI.Warn("RUNE/RUNE_BINDED_IN_OTHER_HERO");
    }
}
