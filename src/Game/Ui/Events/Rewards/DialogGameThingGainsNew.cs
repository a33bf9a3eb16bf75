/*
 * Fills a dialog with gained things and reveals them at once or after a chest has opened. OnOpen
 * keeps the callback and the chest settings, has SetContent write the list and texts, and ends
 * with ShowInfo, which either calls PlayReward or hides the rewards until ChestOpenViewer raises
 * ChestOpenEnd. m_awaitsChest tells whether that event is subscribed, and StopWaitingForChest
 * undoes this on close, on destruction and before a new wait. SetContent also works alone, without
 * chest, callback or effect.
 */
namespace Quarnel;

/// <summary>Shows what a claim, a purchase or a chest has just given. A chest may be opened first.</summary>
public class DialogGameThingGainsNew : UIReportLootBaseView, IGameDialog<UIGameThingGainsSnapshot>
{
    static readonly Vector3 CHEST_OFFSET = new(-50, 100, 0);

    public string dialogName = "GameThingGains";
    public Button? btnClose;
    public Button btnOkay = null!;
    public Label? titleValue, descTitle;
    public Node? chestOpenRoot, rewardMainRoot, iconDouble, effectPos;
    public Picture? displayViewer;
    public string soundStr = "", effectName = "";
    public int maxShowCount = 5;            // 0: as many as the list has room for

    bool showOpenChest, m_awaitsChest;
    Action? m_OnCloseCallBack;
    string? m_fxName;
    IFXInstance? m_levelUpFx;

    public virtual void OnOpen(UIGameThingGainsSnapshot gains)
    {
        // SetContent leaves the chest where it is when playChestOpenPos is zero, so a place from
        // an earlier opening is undone first.
        chestOpenRoot?.LocalPosition = Vector3.Zero;
        m_OnCloseCallBack = gains.OnCloseCallBack;
        showOpenChest = gains.playChestOpen;
        m_fxName = gains.fxName;
        foreach (var item in gains.items ?? []) TutorialMgr.Instance.TriggerGetReward(item);
        SetContent(gains);
        ShowInfo(gains.playChestOpenRotation);
    }

    public virtual bool OnClose()
    {
        StopWaitingForChest();
        var callBack = m_OnCloseCallBack;
        // Cleared before the call, so a callback that leads back into OnClose isn't run a second
        // time.
        m_OnCloseCallBack = null;
        callBack?.Invoke();
        return false;
    }

    public void SetContent(UIGameThingGainsSnapshot gains)
    {
        ListItems(gains.items);
        titleValue.Write(Worded(gains.title, gains.needLoc));
        var hasDesc = !string.IsNullOrEmpty(gains.desc);
        descTitle.Write(hasDesc ? Worded(gains.desc, gains.needLoc) : UIUtility.GetLocal("DEFAULT_GAIN_DESC"));
        // Without a description the default text shows, unless AlwaysShowGainDesc is turned off.
        descTitle.Show(hasDesc || GameCore.Configuration.GetBool("AlwaysShowGainDesc", true));
        if (chestOpenRoot != null && gains.playChestOpenPos != Vector3.Zero)
        {
            chestOpenRoot.Position = gains.playChestOpenPos;
            // Needs Position set first, as it adds to the resulting local position: (10, 20, 0)
            // becomes (-40, 120, 0).
            chestOpenRoot.LocalPosition += CHEST_OFFSET;
        }
        iconDouble.Show(gains.isDoubleReward);
    }

    public virtual void PlayReward()
    {
        chestOpenRoot.Show(false);
        rewardMainRoot.Show(true);
        // An empty soundStr skips the visual effect as well, even if effectName is set.
        if (soundStr != "") PlayFX();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose?.OnClick.Add(HandleCloseClick);
        btnOkay.OnClick.Add(HandleCloseClick);
    }

    protected override void OnDestroyed() => StopWaitingForChest();

    static string Worded(string? text, bool isKey) => isKey && !string.IsNullOrEmpty(text) ? UIUtility.GetLocal(text) : text ?? "";

    void ListItems(List<UIGameThingInfo>? items)
    {
        CreateRewards(items, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        // Must precede the comparison below, since it replaces a maxShowCount of 0 by the measured
        // room.
        CheckMaxShowCount();
        if (rewardScrollView != null && maxShowCount != 0 && items is not null)
            rewardScrollView.CentersContent = items.Count <= maxShowCount;
        ForceUpdateScrollView();
    }

    void CheckMaxShowCount()
    {
        // Measures while maxShowCount is 0; a result above 0 is kept for later lists. Only whole
        // cells count: a clip of 450 x 220 with cells of 100 x 100 has room for 4 * 2 = 8.
        if (maxShowCount != 0 || rewardScrollView == null || rewardItemRoot.OrNone()?.Get<Grid>() is not { } grid) return;
        var room = rewardScrollView.Panel.Clip.Size;
        maxShowCount = (int)(room.X / grid.CellWidth) * (int)(room.Y / grid.CellHeight);
    }

    void ShowInfo(Vector3 chestRotate)
    {
        StopWaitingForChest();
        rewardMainRoot.Show(!showOpenChest);
        chestOpenRoot.Show(showOpenChest);
        if (!showOpenChest)
        {
            PlayReward();
            return;
        }
        m_awaitsChest = true;
        // Subscribed before PlayChest, so that an end raised during that call is heard too.
        ChestOpenViewer.Instance!.ChestOpenEnd += HandleChestOpenEnd;
        ChestOpenViewer.Instance!.PlayChest(displayViewer, chestRotate, m_fxName);
    }

    void HandleChestOpenEnd()
    {
        StopWaitingForChest();
        PlayReward();

        // While it was hidden the list had nothing to measure.
        ForceUpdateScrollView();
    }

    void StopWaitingForChest()
    {
        // The viewer may be gone by the time this dialog is destroyed, so it is touched only while
        // valid; the flag falls either way.
        if (m_awaitsChest && ChestOpenViewer.InstanceValid) ChestOpenViewer.Instance!.ChestOpenEnd -= HandleChestOpenEnd;
        m_awaitsChest = false;
    }

    void PlayFX()
    {
        if (effectName != "" && effectPos != null) m_levelUpFx = UIUtility.PlayUIFXWithFXReturn(effectName, soundStr, effectPos);
    }

    void HandleCloseClick()
    {
        // btnClose comes through here too, so the check of btnOkay's node decides for both
        // buttons.
        if (!ButtonMgr.CheckGameButton(btnOkay.Node)) return;
        GameUI.CloseDialog(dialogName);
        StopLevelUpFx();
    }

    void StopLevelUpFx()
    {
        if (m_levelUpFx is not null) FXMgr.StopFX(m_levelUpFx);
        m_levelUpFx = null;
    }
}
