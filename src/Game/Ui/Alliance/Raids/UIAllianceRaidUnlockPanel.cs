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
    public Slider? contributeBar, contributeProgress;
    public Button? btnContributeMinus, btnContributeAdd;
    public int contributeStep = 20;
    public Node? bossIcon;
    public Label? chapterInfo;
    public Slider? unlockProgress;
    public Label? unlockRequire;
    public Table? m_table;
    public Vector4 donateCanOffer = UIUtility.WHITE, donateCanNotOffer = UIUtility.LACKING;
    public string chapterId = "";

    UIGameThingInfo? m_donateItem;
    UIAllianceRaidChpaterUnlockDetail? mUnlockDetailInfo;
    int m_maxCanContribueValue, m_totalOwnerValue;
    bool canOffer;

    public GameThing DonateThing => m_donateItem?.thing ?? GameThing.GameNone;

    public void SetContent(UIAllianceRaidChpaterUnlockDetail? unlockDetailInfo)
    {
        if (unlockDetailInfo is not { } info) return;
        mUnlockDetailInfo = info;
        chapterId = info.chapterId;
        m_maxCanContribueValue = info.maxCanContributeValue;
        m_totalOwnerValue = info.ownerValue;
        contributeStep = info.lessCanContributeValue;
        canOffer = info.ownerValue >= contributeStep;
        if (contributeBar != null && contributeStep != 0)
        {
            contributeBar.NumberOfSteps = contributeStep < m_maxCanContribueValue ? m_maxCanContribueValue / contributeStep + 1 : 0;
            contributeBar.Enabled = canOffer;
            contributeBar.Value = 0;
        }
        labelTotalValue.Write(info.ownerValue.ToString());
        labelTotalValue?.Color = canOffer ? donateCanOffer : donateCanNotOffer;
        m_table?.Reposition();
        if (info.contributeItem is { } item)
        {
            m_donateItem = item;
            UIUtility.SetImage(donateItemIcon, item.icon, "missing_texture");
            UIUtility.SetImage(totalItemIcon, item.icon, "missing_texture");
            OnContributeBarChanged();
        }
        UIUtility.SetImage(bossIcon, info.chapterIcon, "missing_texture");
        chapterInfo.Write(UIUtility.GetLocal(info.chapterName));
        unlockRequire.Write($"{info.currentValue}/{info.maxUnlockRequire}");
        unlockProgress?.Value = info.maxUnlockRequire > 0 ? info.currentValue / (float)info.maxUnlockRequire : 0;
        CreatItems(info.memerberContributionList);
    }

    /// <summary>Opens the dialog, or says why the player cannot give.</summary>
    public void HandleBtnDonateClick()
    {
        if (m_totalOwnerValue < contributeStep)
        {
            var mark = UIUtility.GetLocal($"GAMETHING/{mUnlockDetailInfo!.element}");
            GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/DONATE_NOT_ENOUGH_MANA_DLG_MSG"), contributeStep, mark),
                UIUtility.GetLocal("ALLIANCE/DONATE_NOT_ENOUGH_MANA_DLG_TITLE"));
        }
        else if (m_maxCanContribueValue > 0) viewDonate.Show(true);
        else GameUI.MessageBox(UIUtility.GetLocal("ALLIANCE/DONATE_REACH_LIMIT_DLG_MSG"), UIUtility.GetLocal("ALLIANCE/DONATE_REACH_LIMIT_DLG_TITLE"));
    }

    protected override void OnCreated()
    {
        contributeBar?.OnChange.Add(OnContributeBarChanged);
        btnDonate?.OnClick.Add(HandleBtnDonateClick);
        btnCancel?.OnClick.Add(HandleBtnCancelClick);
        btnConfirm?.OnClick.Add(HandleBtnConfirmClick);
        btnContributeAdd?.OnClick.Add(() => Step(1));
        btnContributeMinus?.OnClick.Add(() => Step(-1));
    }

    protected override void OnDisabled()
    {
        if (GameUI.IsVisible && !GameCore.IsQuiting) HandleBtnCancelClick();
    }

    /// <summary>What is shown is what will be given: the last step may be a short one.</summary>
    void OnContributeBarChanged()
    {
        if (m_donateItem is not { } gift || contributeBar == null) return;
        var last = Math.Max(1, contributeBar.NumberOfSteps - 1);
        gift.count = Math.Clamp((int)MathF.Round(contributeBar.Value * last) * contributeStep, 0, Math.Max(0, m_maxCanContribueValue));
        labelDonateValue.Write($"{UIUtility.NumFormat(gift.count)}/{UIUtility.NumFormat(m_maxCanContribueValue)}");
        m_table?.Reposition();
        btnConfirm?.Enabled = gift.count >= 1 && canOffer;
        if (contributeProgress == null) return;
        contributeProgress.Value = contributeBar.Value;
        btnContributeAdd?.Enabled = gift.count < m_maxCanContribueValue && canOffer;
        btnContributeMinus?.Enabled = gift.count > 0 && canOffer;
    }

    void Step(int direction)
    {
        if (contributeBar == null || contributeBar.NumberOfSteps == 1) return;
        contributeBar.Value += direction / (float)Math.Max(1, contributeBar.NumberOfSteps - 1);
    }

    void HandleBtnConfirmClick()
    {
        if (chapterId != "" && m_donateItem is { } gift)
        {
            if (m_totalOwnerValue < gift.count)
            {
                GameUI.Message(UIUtility.GetLocal("ALLIANCE/RAID_DONATE_LACK_FOR_MANA"), GameUI.MessageType.Warning);
                return;
            }
            Node.GetUp<UIAllianceRaidView>()?.OnAllianceRaidsContribute(gift.count);
        }
        HandleBtnCancelClick();
    }

    void HandleBtnCancelClick() => viewDonate.Show(false);

    void CreatItems(List<UIAllianceMemerberRaidUnlockContributionInfo> givers)
    {
        foreach (var (index, giver) in givers.Index()) giver.contributionOrder = index + 1;
        RowList.Fill(contributionRoot, itemPrefab, givers,
            static (UIAllianceRaidContributionItem row, UIAllianceMemerberRaidUnlockContributionInfo giver) => row.SetContent(giver), scrollView);
    }
}
