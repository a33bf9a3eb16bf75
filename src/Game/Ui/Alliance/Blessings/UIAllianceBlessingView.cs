/*
 * Shows an alliance's blessings beside either the contributors or the details of one blessing.
 * SetContent hooks the view to a provider and asks for data; OnDataReady then gives each
 * UIAllianceBlessingItem its blessing and fills the contributor list. A tapped item climbs to the
 * view, which marks it and passes its blessing and the provider to blessingSelectView. Later
 * changes come through OnBlessingItemUpdate and reach both the item and the details.
 */
namespace Quarnel;

/// <summary>The blessings of an alliance, and who has done most for them.</summary>
public sealed class UIAllianceBlessingView : Component, ITabListener
{
    const string ESSENCE = "essence";

    public Button? btnGold, btnEssence;
    public TabManager? tabMgr;
    public UIAllianceBlessingItem[] blessingItems = [];
    public Node? contributeView, updatingRoot, panelRoot;
    public ScrollView? scrollView;
    public Grid? contributeRoot;
    public Template? contributeItemPrefab;
    public UIBlessingSelectedView? blessingSelectView;

    IAllianceBlessingInfoProvider? m_infoProvider;
    /// <summary>
    /// Remembers the chosen tab, even one chosen before a provider was set, so that OnDataReady can
    /// fill the right list.
    /// </summary>
    string lastFilter = ESSENCE;

    public void SetContent(IAllianceBlessingInfoProvider? provider)
    {
        // The handlers leave the old provider first, so setting the same one twice does not make
        // them run twice.
        m_infoProvider?.OnBlessingDataReady -= OnDataReady;
        m_infoProvider?.OnBlessingItemUpdate -= OnBlessingItemUpdate;
        m_infoProvider = provider;
        provider?.OnBlessingDataReady += OnDataReady;
        provider?.OnBlessingItemUpdate += OnBlessingItemUpdate;
        // The waiting state comes before the request, so that an answer raised within
        // ReqBlessingData is not covered up again.
        updatingRoot.Show(true);
        panelRoot.Show(false);
        provider?.ReqBlessingData();
    }

    /// <summary>Either who has helped, or the blessing that is chosen.</summary>
    public void SwitchContributeViewShow(bool contribute)
    {
        contributeView.Show(contribute);
        blessingSelectView.Show(!contribute);
    }

    public void OnBlessingItemSelect(UIAllianceBlessingInfo info)
    {
        foreach (var item in blessingItems) item.selected = item.blessingInfo?.blessingId == info.blessingId;
        SwitchContributeViewShow(false);
        blessingSelectView?.SetContent(info, m_infoProvider);
    }

    public void OnTabFilterChanged(string filter)
    {
        lastFilter = filter;
        if (m_infoProvider is not { } provider) return;
        RowList.Fill(contributeRoot, contributeItemPrefab, provider.GetBlessingContribute(filter == ESSENCE),
            static (UIAllianceRaidContributionItem row, UIAllianceMemerberRaidUnlockContributionInfo member) => row.SetContent(member), scrollView);
    }

    protected override void OnDisabled()
    {
        if (GameUI.IsVisible && !GameCore.IsQuiting) SwitchContributeViewShow(true);
    }

    void OnDataReady()
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
        if (m_infoProvider is not { } provider) return;
        OnTabFilterChanged(lastFilter);
        var blessings = provider.GetAllBlessingInfo();
        // Blessings are matched to items by position, so the counts must agree. If not, the items
        // keep what they showed, though the contributors are already filled.
        if (blessings.Count != blessingItems.Length)
        {
            Log.Error("UIAllianceBlessingView blessing list wrong count!");
            return;
        }
        foreach (var (item, blessing) in blessingItems.Zip(blessings)) item.SetContent(blessing);
    }

    void OnBlessingItemUpdate(UIAllianceBlessingInfo info)
    {
        foreach (var item in blessingItems.Where(item => item.blessingInfo?.blessingId == info.blessingId)) item.SetContent(info);
        blessingSelectView?.UpdateBlessingInfo(info);
    }
}

/// <summary>One of them.</summary>
public sealed class UIAllianceBlessingItem : Component
{
    public Button? btnTarget;
    public Node? selectedTran;
    public Picture? icon;
    public Label? title, count;
    public Slider? upgradeProgress;
    public UIAllianceBlessingInfo? blessingInfo;

    public bool selected
    {
        // The marker node itself holds the state, so an item without one never counts as selected.
        get => selectedTran is { Active: true };
        set => selectedTran.Show(value);
    }

    public void SetContent(UIAllianceBlessingInfo info)
    {
        blessingInfo = info;
        UIUtility.SetTexture(icon, info.blessingIcon, "missing_texture");
        title.Write($"{info.BlessingNameStr} {UIUtility.GetLocal("LEVEL_WITH_COLON")}{info.level}");
        count.Write($"{info.essencesCount}/{info.essencesMaxCount}");
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. A
        // requirement below 1 gives 0 without dividing.
        upgradeProgress?.Value = info.requireDonateCount >= 1 ? (float)info.curDonateCount / info.requireDonateCount : 0;
    }

    protected override void OnCreated() => btnTarget?.OnClick.Add(HandleClick);

    /// <summary>A second tap leads back to who has helped.</summary>
    void HandleClick()
    {
        // Read before the mark is cleared, as the getter would then return false. On a first tap
        // the view sets the mark again.
        var wasSelected = selected;
        selected = false;
        if (wasSelected) Node.GetUp<UIAllianceBlessingView>()?.SwitchContributeViewShow(true);
        else if (blessingInfo is not null) Node.GetUp<UIAllianceBlessingView>()?.OnBlessingItemSelect(blessingInfo);
    }
}
