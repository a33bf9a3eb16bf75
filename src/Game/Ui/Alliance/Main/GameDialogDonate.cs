/*
 * Asks how much of an item to give and hands the amount to a callback. OnOpen stores the request
 * and sets the slider's range; ShowAmount, bound to the slider, writes the amount into the
 * request's item, and Confirm passes that count on before closing. OnCreated has to run before
 * OnOpen, as it builds the slider that SetInfo resets.
 */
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
    public Slider contributeBar = null!;

    UIDonateInfo? m_info;
    GiftSlider m_slider = null!;

    public void OnOpen(UIDonateInfo info) => SetInfo(info);

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(Close);
        btnConfirm?.OnClick.Add(Confirm);
        m_slider = new(contributeBar, btnContributeMinus, btnContributeAdd);
        m_slider.Bind(ShowAmount);
    }

    static void Close() => GameUI.CloseDialog(NAME);

    void SetInfo(UIDonateInfo info)
    {
        m_info = info;
        // The last argument tells whether the player owns the smallest gift: with 50 owned and 100
        // the least, it is false.
        m_slider.Reset(info.lessCanContributeValue, info.maxCanContributeValue, info.ownerValue >= info.lessCanContributeValue);
        UIUtility.SetTexture(donateItemIcon, info.contributeItem?.icon, "missing_texture");
        ShowAmount();
        labelTitle.Write(info.title == "" ? UIUtility.GetLocal("ALLIANCE/DONATE_TITLE") : info.title);
        labelContent.Write(info.content);
    }

    void ShowAmount()
    {
        if (m_info is not { contributeItem: { } gift } info) return;
        // Changes the caller's own item object, so the count stays there even if the dialog is
        // closed without confirming.
        gift.count = m_slider.Amount;
        labelDonateValue.Write($"{UIUtility.NumFormat(gift.count)}/{UIUtility.NumFormat(info.maxCanContributeValue)}");
        btnConfirm?.Enabled = m_slider.CanGive;
    }

    void Confirm()
    {
        // Without an item or a callback, confirming just closes the dialog.
        if (m_info is { contributeItem: { } gift, callback: { } give }) give(gift.count);
        Close();
    }
}
