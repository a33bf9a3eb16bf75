namespace Quarnel;

/// <summary>The part of a merchant's figure that answers taps.</summary>
public sealed class MerchatSelectTriggerHelper : Component, ISelectable
{
    public void OnSelectionChanged(bool selected) => Node.Parent?.Get<MerchantSelectHelper>()?.MerchatSelectionChanged(selected);
}
