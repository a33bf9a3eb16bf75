namespace Quarnel;

/// <summary>A gift whose size the player chooses, in steps.</summary>
public sealed class UIDonateInfo
{
    public string title = "", content = "";
    public Action<int>? callback;
    public int maxCanContributeValue, lessCanContributeValue, ownerValue;
    public UIGameThingInfo? contributeItem;     // its count follows the choice
}

public sealed class GameDialogDonate : Component, IGameDialog<UIDonateInfo>
{
    const string NAME = "Donate";

    public Button? btnClose, btnConfirm, btnContributeMinus, btnContributeAdd;
    public Picture? donateItemIcon;
    public Label? labelDonateValue, labelTitle, labelContent;
    public Slider? contributeBar, contributeProgress;
    public int contributeStep = 20;

    UIDonateInfo? m_info;
    bool canOffer;

    public void OnOpen(UIDonateInfo info) => SetInfo(info);

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(Close);
        btnConfirm?.OnClick.Add(Confirm);
        btnContributeMinus?.OnClick.Add(() => Move(-1));
        btnContributeAdd?.OnClick.Add(() => Move(1));
        contributeBar?.OnChange.Add(ShowAmount);
    }

    static void Close() => GameUI.CloseDialog(NAME);

    void SetInfo(UIDonateInfo info)
    {
        m_info = info;
        contributeStep = info.lessCanContributeValue;
        canOffer = info.ownerValue >= contributeStep;
        if (contributeBar is not null && contributeStep != 0)
        {
            contributeBar.NumberOfSteps = contributeStep < info.maxCanContributeValue ? info.maxCanContributeValue / contributeStep + 1 : 0;
            contributeBar.Enabled = canOffer;
            contributeBar.Value = 0;
        }
        UIUtility.SetTexture(donateItemIcon, info.contributeItem?.icon, "missing_texture");
        ShowAmount();
        labelTitle.Write(info.title == "" ? UIUtility.GetLocal("ALLIANCE/DONATE_TITLE") : info.title);
        labelContent.Write(info.content);
    }

    /// <summary>What is shown is what will be given.</summary>
    void ShowAmount()
    {
        if (m_info is not { contributeItem: { } gift } info || contributeBar is not { } bar) return;
        var steps = bar.NumberOfSteps;
        var step = (int)MathF.Round(bar.Value * (steps > 1 ? steps - 1 : 1));
        gift.count = Math.Min(step * contributeStep, info.maxCanContributeValue);
        labelDonateValue.Write($"{UIUtility.NumFormat(gift.count)}/{UIUtility.NumFormat(info.maxCanContributeValue)}");
        btnConfirm?.Enabled = gift.count >= 1 && canOffer;
        contributeProgress?.Value = bar.Value;
        btnContributeAdd?.Enabled = gift.count < info.maxCanContributeValue && canOffer;
        btnContributeMinus?.Enabled = gift.count > 0 && canOffer;
    }

    void Move(int steps)
    {
        if (contributeBar is not { NumberOfSteps: not 1 } bar) return;
        bar.Value += (float)steps / Math.Max(1, bar.NumberOfSteps - 1);
    }

    void Confirm()
    {
        if (m_info is { contributeItem: { } gift, callback: { } give }) give(gift.count);
        Close();
    }
}
