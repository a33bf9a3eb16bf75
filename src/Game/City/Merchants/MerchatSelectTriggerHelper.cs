namespace Quarnel;

/// <summary>The part of a merchant's figure that answers taps.</summary>
public sealed class MerchatSelectTriggerHelper : Component
{
    public void OnSelectionChanged(bool selected) => Node.Parent?.Send(nameof(MerchantSelectHelper.MerchatSelectionChanged), selected);
}
