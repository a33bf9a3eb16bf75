/*
 * Shows how far a chapter is from being opened and lets the player give towards it.
 * UIAllianceRaidView activates the panel and calls SetContent, which sets the slider's limits and
 * fills the labels and the list of givers. The slider reports each change to ShowAmount, which
 * stores the amount in the gift itself. Confirming sends that amount up to the view, which reads
 * chapterId and DonateThing back from this panel.
 */
namespace Quarnel;

/// <summary>A chapter that the members open with gifts of its marks: what is there, who has given, and the dialog for the player's own gift.</summary>
public sealed class UIAllianceRaidUnlockPanel : Component
{
    public Grid? contributionRoot;
    public ScrollView? scrollView;
    public Template? itemPrefab;
    public Button? btnDonate;
    public Node? viewDonate;
    public Button? btnCancel, btnConfirm;
    public Node? donateItemIcon;
    public Label? labelDonateValue;
    public Node? totalItemIcon;
    public Label? labelTotalValue;
    public Slider contributeBar = null!;
    public Button? btnContributeMinus, btnContributeAdd;
    public Node? bossIcon;
    public Label? chapterInfo;
    public Slider? unlockProgress;
    public Label? unlockRequire, noHelpers;
    public Vector4 donateCanOffer = UIUtility.WHITE, donateCanNotOffer = UIUtility.LACKING;
    public string chapterId = "";

    UIGameThingInfo? m_donateItem;
    UIAllianceRaidChpaterUnlockDetail? mUnlockDetailInfo;
    GiftSlider m_slider = null!;
    /// <summary>
    /// The most that the player may still give, what he owns, and the least that he can give.
    /// </summary>
    int m_maxCanContribueValue, m_totalOwnerValue, m_step;

    public GameThing DonateThing => m_donateItem?.thing ?? GameThing.GameNone;

    /// <summary>
    /// Needs the slider that OnCreated makes, so it must not run before that.
    /// </summary>
    public void SetContent(UIAllianceRaidChpaterUnlockDetail? unlockDetailInfo)
    {
        if (unlockDetailInfo is not { } info) return;
        mUnlockDetailInfo = info;
        chapterId = info.chapterId;
        m_maxCanContribueValue = info.maxCanContributeValue;
        m_totalOwnerValue = info.ownerValue;
        m_step = info.lessCanContributeValue;
        // Owning exactly the least amount is enough: 100 owned with a least gift of 100 can be
        // offered.
        var canOffer = m_totalOwnerValue >= m_step;
        m_slider.Reset(m_step, m_maxCanContribueValue, canOffer);
        labelTotalValue.Write(info.ownerValue.ToString());
        labelTotalValue?.Color = canOffer ? donateCanOffer : donateCanNotOffer;
        if (info.contributeItem is { } item)
        {
            m_donateItem = item;
            UIUtility.SetImage(donateItemIcon, item.icon, "missing_texture");
            UIUtility.SetImage(totalItemIcon, item.icon, "missing_texture");
            // Must come after the slider's Reset, because the amount shown and stored is read from
            // the slider.
            ShowAmount();
        }
        UIUtility.SetImage(bossIcon, info.chapterIcon, "missing_texture");
        chapterInfo.Write(UIUtility.GetLocal(info.chapterName));
        unlockRequire.Write($"{info.currentValue}/{info.maxUnlockRequire}");
        // The cast keeps the fraction, so 30 of 120 gives 0.25 and not 0. A requirement of 0
        // leaves the bar empty instead of dividing by zero.
        unlockProgress?.Value = info.maxUnlockRequire > 0 ? info.currentValue / (float)info.maxUnlockRequire : 0;
        UIAllianceRaidContributionItem.Fill(contributionRoot, itemPrefab, info.memerberContributionList, scrollView, noHelpers);
    }

    /// <summary>Opens the dialog, or says why the player cannot give.</summary>
    public void HandleBtnDonateClick()
    {
        // Too little owned is told before the limit is looked at. Before the first SetContent both
        // numbers are 0, so this branch is not taken and mUnlockDetailInfo is not read while null.
        if (m_totalOwnerValue < m_step)
        {
            var mark = UIUtility.GetLocal($"GAMETHING/{mUnlockDetailInfo!.element}");
            GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/DONATE_NOT_ENOUGH_MANA_DLG_MSG"), m_step, mark),
                UIUtility.GetLocal("ALLIANCE/DONATE_NOT_ENOUGH_MANA_DLG_TITLE"));
        }
        else if (m_maxCanContribueValue > 0) viewDonate.Show(true);
        else GameUI.MessageBox(UIUtility.GetLocal("ALLIANCE/DONATE_REACH_LIMIT_DLG_MSG"), UIUtility.GetLocal("ALLIANCE/DONATE_REACH_LIMIT_DLG_TITLE"));
    }

    protected override void OnCreated()
    {
        btnDonate?.OnClick.Add(HandleBtnDonateClick);
        btnCancel?.OnClick.Add(HandleBtnCancelClick);
        btnConfirm?.OnClick.Add(HandleBtnConfirmClick);
        m_slider = new(contributeBar, btnContributeMinus, btnContributeAdd);
        m_slider.Bind(ShowAmount);
    }

    /// <summary>
    /// The dialog is a node of its own, so it is hidden along with the panel and does not stand
    /// open at the next visit. This is skipped while the UI is hidden or the game quits.
    /// </summary>
    protected override void OnDisabled()
    {
        if (GameUI.IsVisible && !GameCore.IsQuiting) HandleBtnCancelClick();
    }

    void ShowAmount()
    {
        if (m_donateItem is not { } gift) return;
        // HandleBtnConfirmClick reads the amount from here and not from the slider, so the two
        // must be kept in step.
        gift.count = m_slider.Amount;
        labelDonateValue.Write($"{UIUtility.NumFormat(gift.count)}/{UIUtility.NumFormat(m_maxCanContribueValue)}");
        btnConfirm?.Enabled = m_slider.CanGive;
    }

    void HandleBtnConfirmClick()
    {
        if (chapterId != "" && m_donateItem is { } gift)
        {
            if (m_totalOwnerValue < gift.count)
            {
                GameUI.Warn("ALLIANCE/RAID_DONATE_LACK_FOR_MANA");
                // Returns with the dialog still open, so that the player can choose a smaller
                // amount.
                return;
            }
            Node.GetUp<UIAllianceRaidView>()?.OnAllianceRaidsContribute(gift.count);
        }
        // Closes without waiting for the answer; if the gift fails, the view's HandleGiftAnswer
        // goes back to the list and loads it anew.
        HandleBtnCancelClick();
    }

    void HandleBtnCancelClick() => viewDonate.Show(false);
}
