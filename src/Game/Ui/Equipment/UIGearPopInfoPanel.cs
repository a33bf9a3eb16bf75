/*
 * Holds what the cards of runes and tactics share: button wiring, the favourite mark and the
 * course of an upgrade. Derived cards supply the shown id, the handlers and Reload. An upgrade
 * runs from Upgrade through the server's answer to PlayFlashEffect, whose tween ends in PlayFx and
 * Reload; IsBusy is true all that time. Disabling the card breaks this off at any point.
 */
namespace Quarnel;

/// <summary>The card of one rune or tactic. It changes nothing but the heart: all else it asks of whoever holds it.</summary>
public abstract class UIGearPopInfoPanel : UIPopBasePanel, IUIMutiSelectItem, IUISelectItem
{
    const string FILLING = "filling";

    public Button? btnUpgrade, btnUse, btnSell, btnRemove, btnClose, btnSelect, btnCheckBox;
    public Label? setStat2, sellValue, runeName;
    public Node? bottomRoot, mutiSelectMark, rescourceIcon;
    public Grid? sellBtnGrid;
    public UIHeroStatMore? heroStatMore;
    public bool isOwned;        // it shows what the unit wears

    public Slider? upgradeProgressBar;
    public Sprite? fillView;
    public string effectName = "";
    public string? effectSound;
    public float progressAnimationTime = 2;

    /// <summary>
    /// showUpgrade is for derived cards that show the next rank. m_isPlayFX is true from the start
    /// of the bar until PlayFx or OnDisabled.
    /// </summary>
    protected bool showUpgrade, m_isPlayFX;

    string? m_asked;        // the piece that the realm is asked to raise

    public bool IsMutiSelected => mutiSelectMark is { Active: true };

    /// <summary>
    /// Accepts the value for the interface and ignores it; the selection is shown elsewhere.
    /// </summary>
    public virtual bool Selected { set { } }

    public string? Id => null;

    /// <summary>What changes now shows when the bar has filled.</summary>
    protected bool IsBusy => m_isPlayFX || m_asked is not null;

    /// <summary>Null while the card is empty.</summary>
    protected abstract string? ShownId { get; }

    protected abstract FavouriteUnitType FavoriteType { get; }

    protected abstract Component? Tile { get; }

    /// <summary>The colour of the bar that fills on the way to the next rank.</summary>
    protected abstract Vector4 NextColor { get; }

    public void ToggleSelect()
    {
        // Shows the frame for the favourite state of ShownId, so it has to be called after the id
        // or that state has changed.
        if (mutiSelectMark != null) UIUtility.SetImage(mutiSelectMark, FavoriteUnitMgr.GetFavoriteFrame(ShownId, FavoriteType));
    }

    public void OpenMutiSelect() { }

    public void CloseMutiSelect() { }

    public void OnMultiSelectEnabled() => bottomRoot.Show(false);

    public void OnMultiSelectDisabled() => bottomRoot.Show(true);

    public abstract void ClearInfo();

    public bool PlayFlashEffect()
    {
        // False means that no bar was started, and Upgrade then reloads at once instead of waiting
        // for PlayFx.
        if (m_isPlayFX || upgradeProgressBar == null) return false;
        upgradeProgressBar.Show(true);
        btnUpgrade?.Enabled = false;
        fillView?.Color = NextColor;
        m_isPlayFX = true;
        // Runs from 0 to 1 at an even pace. The name lets OnDisabled stop this tween.
        Tween.Value(Node, 0, 1, progressAnimationTime, updateFloat).Eased(Ease.Linear).Named(FILLING).Then(PlayFx);
        return true;
    }

    /// <summary>
    /// Runs once from OnCreated. The handlers are virtual, so each button reaches the derived
    /// card's version.
    /// </summary>
    protected virtual void Init()
    {
        btnRemove?.OnClick.Add(HandleBtnRemoveClick);
        btnSell?.OnClick.Add(HandleBtnSellClick);
        btnUpgrade?.OnClick.Add(HandleBtnUpgradeClick);
        btnUse?.OnClick.Add(HandleBtnUseClick);
        btnClose?.OnClick.Add(HandleBtnCloseClick);
        btnSelect?.OnClick.Add(HandleBtnSelectClick);
        btnCheckBox?.OnClick.Add(HandleFavoriteClick);
    }

    protected abstract void HandleBtnCloseClick();

    protected abstract void HandleBtnRemoveClick();

    protected abstract void HandleBtnSellClick();

    protected abstract void HandleBtnUseClick();

    protected abstract void HandleBtnUpgradeClick();

    protected abstract void HandleBtnSelectClick();

    protected abstract void TellFavoritesChanged(bool isFavorite);

    /// <summary>Fetches the shown piece anew.</summary>
    protected abstract void Reload();

    protected override void OnCreated() => Init();

    protected override void OnDisabled()
    {
        // Stopped first, so PlayFx cannot reload a card that has been closed.
        Tween.Stop(Node, FILLING);
        m_isPlayFX = false;
        // With this cleared, an answer that arrives later no longer matches its id and is ignored.
        m_asked = null;
        ClearInfo();
    }

    /// <param name="ask">Says false if nothing was asked, as without gold.</param>
    protected void Upgrade(string id, Func<Action<ErrorCode>, bool> ask)
    {
        // The piece is noted only after ask has returned true, so ask must not deliver the answer
        // before it returns.
        if (IsBusy || !ask(HandleAnswer)) return;
        m_asked = id;
        btnUpgrade?.Enabled = false;

        void HandleAnswer(ErrorCode error)
        {
            if (m_asked != id) return;
            m_asked = null;
            // After an error, or without a bar, the card is reloaded right away. Otherwise PlayFx
            // does it when the bar is full.
            if (error != ErrorCode.NONE || !PlayFlashEffect()) Reload();
        }
    }

    protected void HandleFavoriteClick()
    {
        if (ShownId is not { } id) return;
        // The new state is the opposite of the present one. It is sent and also entered locally
        // without waiting for an answer, so the mark and the host's list can follow at once.
        var isFavorite = !FavoriteUnitMgr.HasFavoriteUnit(id, FavoriteType);
        PlayerMessage.SendSetFavoriteUnit(id, isFavorite, FavoriteType);
        if (isFavorite) FavoriteUnitMgr.Add(id, FavoriteType);
        else FavoriteUnitMgr.Remove(id, FavoriteType);
        ToggleSelect();
        TellFavoritesChanged(isFavorite);
    }

    protected void RepostionGrid() => sellBtnGrid?.Reposition();

    protected void ResetProgress()
    {
        // The value is set back before hiding, so the next bar does not start out full.
        updateFloat(0);
        upgradeProgressBar.Show(false);
    }

    protected void ShowPriceIcon(string icon)
    {
        if (rescourceIcon != null) UIUtility.SetImage(rescourceIcon, icon);
    }

    void updateFloat(float value) => upgradeProgressBar?.Value = value;

    void PlayFx()
    {
        UIUtility.PlayUIFX(effectName, effectSound, Tile?.Node);
        // Has to come before Reload, because SetContent refuses new values while the card is busy.
        m_isPlayFX = false;
        Reload();
    }
}
