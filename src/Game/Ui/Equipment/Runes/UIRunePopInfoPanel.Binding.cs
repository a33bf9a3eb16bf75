/*
 * Lets the card bind a rune to the current hero and set it free. ShowButtons decides which buttons
 * the rune offers, a tap opens a prompt, and BindRune or HandleCostConfirm sends the request
 * through m_infoProvider. The answer comes back through the shared onSoulBindRsp, which the card
 * joins in Init and leaves in OnDestroyed, so it listens even while hidden.
 */
namespace Quarnel;

/// <summary>A rune of five stars and the last rank can be bound to one hero, and set free again for a ticket or gold.</summary>
public partial class UIRunePopInfoPanel
{
    sealed class Shared { public Action<bool>? onSoulBindRsp; }

    public Button? btnOpenBindPanel, btnBindRune, btnUnBuind, btnUnBindFree;
    public Label? labelBtnBind, bindTitle;
    public Sprite? bindTag;

    /// <summary>The server's answer about a rune that a hero wears.</summary>
    public static Action<bool>? onSoulBindRsp
    {
        get => World.State<Shared>().onSoulBindRsp;
        set => World.State<Shared>().onSoulBindRsp = value;
    }

    protected override void Init()
    {
        base.Init();
        btnOpenBindPanel?.OnClick.Add(HandleOpenRuneBindPanelClick);
        btnBindRune?.OnClick.Add(HandleRuneBindClick);
        btnUnBuind?.OnClick.Add(HandleRuneUnbindClick);
        btnUnBindFree?.OnClick.Add(HandleRuneUnbindClick);
        onSoulBindRsp += HandleSoulBindRsp;
    }

    /// <summary>
    /// The delegate is shared and outlives the card; a handler left in it would run on a destroyed
    /// card.
    /// </summary>
    protected override void OnDestroyed() => onSoulBindRsp -= HandleSoulBindRsp;

    /// <summary>
    /// True only for a bound rune whose hero HeroMgr can't find; an unbound rune gives false
    /// without a lookup.
    /// </summary>
    static bool IsHeroGone(UIRuneItemInfo rune) => rune.hasBinded && HeroMgr.GetUnit(rune.soulHero, false) is null;

    /// <summary>
    /// Requests need the id as a number. Null means that it could not be parsed, and both callers
    /// then send nothing.
    /// </summary>
    static int? NumberOf(UIRuneItemInfo rune)
    {
        var number = Numbers.Int(rune.id);
        if (number is null) Log.Warn("parse rune id failed !! will not send bind req");
        return number;
    }

    /// <summary>
    /// Enables the button as well as showing it, because BindRune and HandleCostConfirm disable
    /// theirs after sending. The next ShowButtons makes them usable again.
    /// </summary>
    static void Offer(Button? button, bool isShown)
    {
        button.Show(isShown);
        button?.Enabled = true;
    }

    void ShowButtons(UIRuneItemInfo rune)
    {
        var isFinished = rune is { capped: true, rating: RuneMgr.RUNE_MAX_STAR };
        // Being bound is not enough: the level must also equal the highest rank for the rune's
        // rating.
        var canUnbind = rune.hasBinded && rune.level == RuneMgr.GetRuneMaxColorRank(rune.rating);
        // A finished rune keeps this button only while its heroId is empty, and the next line then
        // disables it, since finished implies capped.
        btnUpgrade.Show(!isFinished || rune.heroId == "");
        btnUpgrade?.Enabled = !rune.capped;
        btnOpenBindPanel.Show(isFinished);
        labelBtnBind.Write(UIUtility.GetLocal(rune.hasBinded ? "RUNE/RUNE_BTN_UNBIND" : "RUNE/RUNE_BTN_BIND"));
        bindTitle.Write(UIUtility.GetLocal(canUnbind ? "RUNE/RUNE_UNBIND_TITLE" : "RUNE/RUNE_BIND_TITLE"));
        Offer(btnUnBuind, canUnbind);
        Offer(btnBindRune, !canUnbind);
        Offer(btnUnBindFree, IsHeroGone(rune));
        // On a card with btnUnBindFree, that button and btnUse take turns: a rune whose hero is
        // gone offers the first, any other rune the second. A card without it leaves btnUse alone.
        if (btnUnBindFree != null) Offer(btnUse, !IsHeroGone(rune));
        btnCheckBox.Show(!rune.hasBinded);
        bindTag.Show(rune.hasBinded);
    }

    void HandleOpenRuneBindPanelClick()
    {
        if (itemInfo is not null) Node.GetUp<IRuneCardHost>()?.OpenRuneBindPanel(itemInfo);
    }

    void HandleRuneBindClick() =>
        GameUI.Prompt(UIUtility.GetLocal("RUNE/BIND_RUNE_CONFIRM"), UIUtility.GetLocal("RUNE/BIND_RUNE_TITLE"), BindRune);

    void BindRune(bool isConfirmed)
    {
        if (!isConfirmed || m_infoProvider is null || itemInfo is null) return;
        if (NumberOf(itemInfo) is not { } id || PlayerSnapshot.Instance.CurrentUnit is not { } hero) return;
        m_infoProvider.BindRune(hero.id, id);
        btnBindRune?.Enabled = false;
        PlayFlashEffect();
    }

    void HandleRuneUnbindClick()
    {
        // The price is read once per tap, and its IsTicket goes into the callback, so the player
        // pays in the kind that the prompt showed.
        var price = RuneUnbindPrice.Now();
        GameUI.PromptGemCost("RUNE/UNBIND_RUNE_COST_TITLE", "RUNE/UNBIND_RUNE_COST_CONTENT", price.Amount, price.Icon,
            () => HandleCostConfirm(price.IsTicket), needLoc: true, canOffer: price.CanPay);
    }

    void HandleCostConfirm(bool paysByTicket)
    {
        if (m_infoProvider is null || itemInfo is null || NumberOf(itemInfo) is not { } id) return;
        // An empty id is sent when the bound hero is gone. Null is different: no hero is current,
        // and the method stops before a ticket is taken.
        var heroId = IsHeroGone(itemInfo) ? "" : PlayerSnapshot.Instance.CurrentUnit?.id;
        if (heroId is null) return;
        // Only a ticket is taken off here, before the request goes out; for a price in gold this
        // method changes no balance.
        if (paysByTicket) PlayerMgr.GetLocalPlayer()?.ModItem(RuneUnbindPrice.Ticket, -1);

        // Until the answer is there the rune looks bound, and a second try would cost a second ticket.
        btnUnBuind?.Enabled = false;
        btnUnBindFree?.Enabled = false;
        m_infoProvider.UnbindRune(heroId, id);
    }

    /// <summary>A bar that still fills shows the new buttons at its end, together with their words.</summary>
    void HandleSoulBindRsp(bool result)
    {
        if (m_isPlayFX) return;
        // True means bound, so the unbind button replaces the bind button; false brings the bind
        // button back.
        btnBindRune.Show(!result);
        btnUnBuind.Show(result);
    }
}
