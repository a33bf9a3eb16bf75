/*
 * Waits m_duration from its first frame, reports m_product to m_service as bought or refused
 * according to m_success, and then destroys its own node, so each purchase needs a new one.
 */
namespace Quarnel;

/// <summary>One pretended purchase.</summary>
public sealed class StandaloneIapServiceHelper : Component
{
    public StandaloneIapServiceProvider? m_service;
    public string m_product = "";
    public float m_duration = 1;
    public bool m_success = true;

    protected override void OnFirstFrame() => Call(nameof(Complete), m_duration);

    void Complete()
    {
        if (m_success) m_service?.OnPurchaseSuccess(m_product);
        else m_service?.OnPurchaseError(new(1, "Not enough money!", "[DEBUG] You don't have enough money to purchase this product!"));
        Node.Destroy(Node);
    }
}
