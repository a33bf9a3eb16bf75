/*
 * Draws one chest with its keys, prices and free opening, and passes clicks on to the holder
 * through the Action fields. SetInfo stores the chest and, on a refresh, builds a FreeOpening from
 * it; OnFrame asks that object for ticks and redraws the free part when one has passed. The holder
 * has to set SetFXEnabled before it calls SetInfo, since the effect is reported from there.
 */
namespace Quarnel;

public sealed record ChestFxInfo(string chestUId, bool showFx);

/// <summary>One chest among several. It does nothing itself: its buttons tell whoever holds it.</summary>
public sealed class UIChestPanel : Component
{
    const float CAPTION_RISE = 33;

    public Node? labelName, iconKey, openKeyIcon, batchKeyIcon;
    public Label? labelOpen, labelKeyCount, openKeyCount, batchKeyCount, buttonLabelFree, freeLabel, buyKeyDesc, available;
    public Button? buttonBatchOpen, buttonOpen, buttonRule, buttonAddKey;
    public Vector4 freeColor = Vector4.One, timeColor = Vector4.One;
    public Action<UIChestInfo>? OnFocus, OnButtonOpenChest, OnButtonBatchOpenChest, OnButtonAddChestKey;
    public Action<ChestFxInfo>? SetFXEnabled;

    FreeOpening? m_free;

    public UIChestInfo? Info { get; private set; }

    /// <summary>
    /// The Bronze chest counts as a mystery chest unless the setting EnableMysteryChest turns that
    /// off. Its open button then reads as a view button, with neither a price nor a free label.
    /// </summary>
    bool IsMystery => Info?.chestUid == "Bronze" && GameCore.Configuration.GetBool("EnableMysteryChest", true);

    public void SetInfo(UIChestInfo info, bool refresh)
    {
        Info = info;
        GameButton.ScriptSetup(Node, "Chest_" + info.chestUid);
        // Without a refresh the texts, the free opening and the effect stay as they were, though
        // the buttons already hand out the new Info.
        if (!refresh) return;
        m_free = new(info);
        available.Show(!m_free.IsNow && info.keyCount > 0);
        available.Write(UIUtility.Format(UIUtility.GetLocal("CHEST/CHEST_KEY_CONTENT"), info.keyCount));
        SetFXEnabled?.Invoke(new(info.chestUid, m_free.IsNow || info.keyCount > 0));

        UIUtility.SetLocal(buyKeyDesc, info.tip);
        UIUtility.SetLocal(labelName, info.name);
        labelOpen?.Node.LocalPosition = new(0, IsMystery ? 0 : CAPTION_RISE, 0);
        UIUtility.SetLocal(labelOpen, IsMystery ? "ALLIANCE/RAID_VIEW" : "BUILDING/TREASURE_NORMAL_OPEN");
        foreach (var icon in (Node?[])[iconKey, openKeyIcon, batchKeyIcon]) UIUtility.SetImage(icon, info.keyIcon);
        labelKeyCount.Write(info.keyCount.ToString());
        openKeyCount.Write(FreeOpening.CostColour(info.keyCount >= 1) + "x1");
        // With 7 keys and a cost of 10 the colour is chosen for false and the text ends in x10.
        batchKeyCount.Write($"{FreeOpening.CostColour(info.keyCount >= info.keyCostCount)}x{info.keyCostCount}");
        UpdateFreeTime(m_free);
    }

    public void OnClick()
    {
        if (Info is not null && ButtonMgr.Instance.NotifyButtonActivate("Chest_" + Info.chestUid)) OnFocus?.Invoke(Info);
    }

    protected override void OnCreated()
    {
        buttonOpen?.OnClick.Add(() => Tell(OnButtonOpenChest));
        buttonBatchOpen?.OnClick.Add(() => Tell(OnButtonBatchOpenChest));
        buttonAddKey?.OnClick.Add(() => Tell(OnButtonAddChestKey));
        buttonRule?.OnClick.Add(ShowRule);
    }

    protected override void OnFrame()
    {
        // m_free is null until the first refresh, so nothing ticks before that.
        if (m_free?.HasTicked() == true) UpdateFreeTime(m_free);
    }

    void Tell(Action<UIChestInfo>? holder)
    {
        if (Info is not null) holder?.Invoke(Info);
    }

    void ShowRule()
    {
        if (Info is not null) GameUI.OpenDialog("Rule", new UIRuleInfo { title = Info.locRuleTitle, content = Info.locRuleDesc });
    }

    void UpdateFreeTime(FreeOpening free)
    {
        free.Write(freeLabel, freeColor, timeColor);
        // Info is set whenever this runs, as SetInfo assigns it before it creates m_free.
        freeLabel.Show(!IsMystery && Info!.canFree);
        buttonLabelFree.Show(!IsMystery && free.IsNow);
        openKeyIcon.Show(!IsMystery && !free.IsNow);
        openKeyCount.Show(!IsMystery && !free.IsNow);
    }
}
