/*
 * Asks whether to buy missing keys and sends the purchase to the infoProvider. OnOpen stores the
 * info and subscribes to purchaseKeyCompleted; the answer comes back through HandlePurchase, which
 * closes the dialog on success. Forget ends the subscription on disabling and before another info
 * is taken.
 */
namespace Quarnel;

public sealed class UIChestOutOfKeysInfo
{
    public IChestInfoProvider? infoProvider;
    public UIChestInfo? chest;
    public int purchaseCount = 1;
    public Action<UIChestInfo>? purchasedCallback;
    public Action? closeCallback;
}

/// <summary>Offers the missing keys for gems.</summary>
public sealed class GameDialogChestOutOfKeys : Component, IGameDialog<UIChestOutOfKeysInfo>
{
    public const string NAME = "ChestOutOfKeys";

    public Node? iconKey;
    public Label? labelQuantity, labelMsg;
    public Button? buttonClose, buttonCancel, buttonConfirm;
    UIChestOutOfKeysInfo? m_info;

    public void OnOpen(UIChestOutOfKeysInfo info)
    {
        Forget();
        m_info = info;
        info.infoProvider?.purchaseKeyCompleted += HandlePurchase;
        // Without a chest the icon and texts keep what they had, and Confirm does nothing.
        if (info is { chest: { } chest, purchaseCount: var count })
        {
            UIUtility.SetImage(iconKey, chest.keyIcon);
            labelQuantity.Write(count.ToString());
            // The price named is for the whole lot: 3 keys at 20 each give 60.
            labelMsg.Write(UIUtility.Format(UIUtility.GetLocal("CHEST/OUT_OF_KEYS_MSG"), count, UIUtility.GetLocal(chest.keyName), chest.keyPrice * count));
        }
        SoundMgr.PlayUISound("chest_out_of_keys");
    }

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(Close);
        buttonCancel?.OnClick.Add(Close);
        buttonConfirm?.OnClick.Add(Confirm);
    }

    protected override void OnDisabled() => Forget();

    void Forget()
    {
        m_info?.infoProvider?.purchaseKeyCompleted -= HandlePurchase;
        m_info = null;
    }

    void Close()
    {
        // The callback is called first, because disabling the dialog clears m_info and the
        // callback with it.
        m_info?.closeCallback?.Invoke();
        GameUI.CloseDialog(NAME);
    }

    void Confirm()
    {
        if (m_info is not { infoProvider: { } provider, chest: { } chest }) return;
        if (ButtonMgr.Instance.NotifyButtonActivate("ChestBuyConfirm")) provider.PurchaseKey(chest.id, m_info.purchaseCount);
    }

    void HandlePurchase(bool success, UIChestInfo chest)
    {
        // A failed purchase leaves the dialog open, so the player can confirm again.
        if (!success) return;
        // Close follows, so a successful purchase runs purchasedCallback and then closeCallback as
        // well.
        m_info?.purchasedCallback?.Invoke(chest);
        Close();
    }
}
