/*
 * Lists the player's rune boxes and lets him save, load, name and buy them. ShowBoxes builds the
 * rows from PlayerMgr.presetRune, and each action sends a message whose answer, where one is
 * awaited, updates the rows or closes the dialog. On a successful load the provider puts the
 * stored runes on the hero. Answers may come after the dialog has closed, so IsLive is checked
 * before its widgets are touched.
 */
namespace Quarnel;

/// <summary>The player's boxes of runes. The server only keeps their lists; the runes are moved from here.</summary>
public sealed class GameDialogRunePreset : Component, IGameDialog<IRuneInfoProvider>, IRuneSlotHost, IGemUnlockHost
{
    public ScrollView? runePresetScroll;
    public Grid runePresetGrid = null!;
    public Template runePresetItem = null!, gemUnlockPrefab = null!;
    public Button? btnClose, btnChangeName, btnPopupClose;
    public Node? popup;
    public TextInput input = null!;
    public Label? dialogTitle, popTitle;

    IRuneInfoProvider? m_infoProvider;
    UIRunePresetItem? m_item;       // the one that is being named

    static int FreeCount => GameCore.Configuration.GetInt("RunePresetFreeCount", 5);

    /// <summary>
    /// The free boxes are the least there is: with 5 free, a total index of 0 gives 5 boxes and one
    /// of 7 gives 7.
    /// </summary>
    static int BoxCount => Math.Max(FreeCount, PlayerMgr.Instance.RunePresetTotalIndex);

    public void OnOpen(IRuneInfoProvider info)
    {
        m_infoProvider = info;
        ShowBoxes();
    }

    /// <summary>After a refusal the box shows again what is stored.</summary>
    public void Save(RunePreset preset) => PlayerMessage.SendSavePresetRuneReq(preset, error =>
    {
        if (error != ErrorCode.NONE && IsLive) ShowBoxes();
    });

    /// <summary>The hero who is looked at gets what he has paid for, even if the answer finds the dialog closed.</summary>
    public void Load(int index)
    {
        // Read before the request goes out, as another hero may be the current one when the answer
        // comes.
        var heroId = WornRunes.OfCurrentHero().HeroId;
        PlayerMessage.SendLoadkPresetRuneReq(index, PlayerMgr.Instance.RunePresetLoadIndex, error =>
        {
            if (error == ErrorCode.NONE) m_infoProvider?.PutOn(PlayerMgr.Instance.presetRune[index], heroId);
            if (!IsLive) return;
            if (error == ErrorCode.NONE) Close();
            else ShowBoxes();
        });
    }

    public void HandleRuneUpdateNameSelect(UIRunePresetItem item)
    {
        m_item = item;
        // A box without runes cannot be named, so the popup stays closed.
        if (item.m_info is not { runeId.Count: > 0 } info) return;
        popup.Show(true);
        input.Value = info.soltName;
    }

    public void HandleItemSelectedPress(string runeID)
    {
        // An id that is not a number shows no tips.
        if (Numbers.Int(runeID) is { } id)
            GameUI.Common?.ShowRuneTips(Vector3.Zero, SnapshotUtility.GetRuneItemInfo(PlayerMgr.GetLocalPlayer()?.FindRune(id)));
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

    protected override void OnEnabled() => ClosePop();

    static void Close() => GameUI.CloseDialog("RunePreset");

    static void HandleCostConfirm()
    {
        // The dialog closes without waiting for the answer, so the new box appears when it is next
        // opened.
        PlayerMessage.SendUnlockPresetRuneReq(PlayerMgr.Instance.RunePresetTotalIndex);
        Close();
    }

    void ShowBoxes()
    {
        // Boxes count from 1, and that number is also the key in presetRune. A box with nothing
        // stored gets an empty name and no runes.
        RowList.Fill(runePresetGrid, runePresetItem, Enumerable.Range(1, BoxCount), static (UIRunePresetItem box, int index) =>
        {
            var stored = PlayerMgr.Instance.presetRune.GetValueOrDefault(index);
            // OnBtnNameChangeClick finds the box again by this name, so the two must agree.
            box.Node.Name = "box" + index;
            // The rune ids are copied into a new list; changes to it leave the stored one alone,
            // which lets ShowBoxes undo a refused save.
            box.SetInfo(new() { index = index, soltName = stored?.soltName ?? "", runeId = [.. stored?.runeId ?? []] });
        }, runePresetScroll);
        // The tile that sells another box follows the rows until the maximum is reached; being
        // added after the fill, it needs the Reposition below.
        if (BoxCount < GameCore.Configuration.GetInt("RunePresetMaxCount", 10)) gemUnlockPrefab.Make(runePresetGrid.Node);
        runePresetGrid.Reposition();
    }

    void OnBtnNameChangeClick()
    {
        ClosePop();
        if (m_item.OrNone()?.m_info is not { } info) return;
        // Markup is stripped from the typed name. Whatever the answer, the box then shows the
        // stored name, not the typed one, so a refusal brings the old name back.
        PlayerMessage.SendUpdatePresetRuneNameReq(Markup.Strip(input.Value), info.index, _ =>
        {
            if (IsLive && PlayerMgr.Instance.presetRune.TryGetValue(info.index, out var stored))
                runePresetGrid.Node.Child("box" + info.index)?.Get<UIRunePresetItem>()?.ShowName(stored.soltName);
        });
    }

    void ClosePop() => popup.Show(false);

    public void UnlockRequest(UIGemUnlockItem item)
    {
        // Each box bought makes the next dearer: with a scale of 100 and 5 free boxes, the sixth
        // costs 100 and the eighth 300.
        var cost = GameCore.Configuration.GetInt("GemUnlockScale", 100) * (BoxCount - FreeCount + 1);
        // Without a local player the comparison with null is false, so canOffer is false too.
        GameUI.PromptGemCost("RUNE/UNLOCK_MORE_TITLE", "RUNE/UNLOCK_MORE_CONTENT", cost, UIUtility.GetGemIcon(),
            HandleCostConfirm, needLoc: true, canOffer: PlayerMgr.GetLocalPlayer()?.gemCurrency >= cost);
    }
}
