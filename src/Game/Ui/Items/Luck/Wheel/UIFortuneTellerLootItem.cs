namespace Quarnel;

/// <summary>One card on the Wheel of Wishes. The wheel tells it what to do.</summary>
public sealed class UIFortuneTellerLootItem : UIReportLootBaseView
{
    const string DEAL = "Deal";
    const float ABOVE_NUMBER = 20;

    public Widget face = null!;
    public Node? select, fx_root;
    public TweenAlpha? tweenAlpha;
    public TweenPosition? tweenPos;
    public Label? valueCount;
    public Sprite? labelBackground;
    public Vector3 centerPos;
    UIInventoryItemAll? uiItem;
    Vector3? m_seat;

    public bool selected { get; private set; }

    /// <summary>It has been won, and is out of play.</summary>
    public bool isWon { get; set; }

    Vector3 Seat => m_seat ??= Node.LocalPosition;

    public void SetContent(UIFortuneTellerLootItemInfo itemInfo)
    {
        isWon = itemInfo.isChecked;
        if (itemInfo.uiGameThingInfo is not { } prize) return;
        var topPrize = GameCore.Configuration.GetInt("FirstGemCount", 2000);
        fx_root.Show(itemInfo.itemType == GameThing.GameGemCurrency && itemInfo.countMax == topPrize);

        var isRange = itemInfo.countMin < itemInfo.countMax;
        var isNumbered = isRange || itemInfo.countMin > 1;
        valueCount.Show(isNumbered);
        labelBackground.Show(isNumbered);
        rewardItemRoot.OrNone()?.LocalPosition = new(0, isNumbered ? ABOVE_NUMBER : 0, 0);
        valueCount.Write(isRange ? $"{itemInfo.countMin} ~ {itemInfo.countMax}" : itemInfo.countMin.ToString());

        prize.isHideCount = true;
        uiItem ??= CreateRewardItem(prize, rewardItemRoot, clickable: false, pressable: false, layer: Node.Layer, quantityActive: true,
            boxColider: true, showIndex: false, index: 0)?.Get<UIInventoryItemAll>();
        uiItem?.SetInfo(prize);
        uiItem?.SetSpecial(prize.context == "Special");
    }

    public void SetSelect(bool value)
    {
        selected = value;
        select.Show(value);
    }

    public void PlayAlpha(bool enable) => Switch(tweenAlpha, enable);

    public void PlayPos(bool enable)
    {
        tweenPos?.From = Seat;
        tweenPos?.To = centerPos;
        Switch(tweenPos, enable);
    }

    /// <summary>Lies unseen in the middle until it is dealt.</summary>
    public void Gather()
    {
        PlayEnd();
        Fly(0);
    }

    public void Deal(float delay, float seconds) => Tween.Value(Node, 0, 1, seconds, Fly).After(delay).Eased(Ease.CubicOut).Named(DEAL);

    /// <summary>At once to where the deal ends.</summary>
    public void PlayEnd()
    {
        Tween.Stop(Node, DEAL);
        tweenAlpha?.Enabled = false;
        tweenPos?.Enabled = false;
        Fly(1);
    }

    protected override void OnDisabled()
    {
        SetSelect(false);
        PlayEnd();
    }

    static void Switch(WidgetTween? tween, bool enable)
    {
        if (tween is null || tween.Enabled == enable) return;
        tween.Play();
        tween.Reset();
        tween.Enabled = enable;
    }

    void Fly(float share)
    {
        Node.LocalPosition = Vector3.Lerp(centerPos, Seat, share);
        face.Alpha = share;
    }
}
