/*
 * Fills a reward tile, flies it to its place, passes presses on it to the ITileHost above and lets
 * a rune be sold. SetInfo keeps the reward as chestItemInfo, which Sell later reads to build the
 * sale for the RuneSell dialog. When the sale goes through, the callback set there disables the
 * button.
 */
namespace Quarnel;

/// <summary>A thing out of an opened chest. A rune can be sold on the spot.</summary>
public sealed class UIChestOpenItem : Component, IUIRewardItem
{
    public UIItemGeneric generic = new();
    public Button? btnSell;
    public UIChestItemInfo? chestItemInfo;
    /// <summary>
    /// Asked at the moment of the press, for the trigger stays on the node after
    /// SetPressable(false).
    /// </summary>
    bool m_pressable = true;

    public void SetInfo(UIGameThingInfo? reward, bool showIndex, int index) => SetInfo(reward);

    public void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        chestItemInfo = reward as UIChestItemInfo;
        generic.SetInfo(reward, hide: false);
        // A reward that is not a UIChestItemInfo leaves chestItemInfo null by the cast, and so
        // gets no sell button.
        btnSell.Show(chestItemInfo is { hideSellBtn: false });
    }

    public void SetClickable(bool value) { }

    public void SetSpecial(bool value) { }

    public void SetPressable(bool value)
    {
        m_pressable = value;
        if (value) Node.GetOrAdd<Trigger>().WhileHeld(ShowTip, HideTip);
    }

    public void Appear(Vector3 appearPos, Vector3 settlePos)
    {
        foreach (var tween in Node.GetAll<WidgetTween>())
        {
            if (tween is TweenPosition flight)
            {
                flight.From = appearPos;
                flight.To = settlePos;
            }
            if (tween is TweenRotation turn && Whim.Value < 0.5f) turn.To = -turn.To;
            tween.Enabled = true;
        }
    }

    protected override void OnCreated() => btnSell?.OnClick.Add(Sell);

    void ShowTip()
    {
        if (m_pressable) Node.GetUp<ITileHost>()?.OnItemPress(this);
    }

    void HideTip()
    {
        // Inactive hosts are searched too, so a host switched off during the press still hears of
        // the release.
        if (m_pressable) Node.GetUp<ITileHost>(inactiveToo: true)?.OnItemRelease(this);
    }

    void Sell()
    {
        if (chestItemInfo is not { itemType: UIItemType.Rune, runeInfo: { } rune }) return;
        var sale = new UIRuneSellInfo { item = rune, infoProvider = ItemsSnapshot.Instance.runeInfoProvider, fromToc = true };
        sale.OnRuneSellOut += () =>
        {
            btnSell?.Enabled = false;
            if (int.TryParse(rune.id, out var id)) RuneGetHelper.NotifyRuneFocus(id);
        };
        GameUI.OpenDialog("RuneSell", sale, "rune_item_btn_sell");
    }
}
