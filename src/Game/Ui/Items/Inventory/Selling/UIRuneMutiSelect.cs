/*
 * Keeps the ids ticked for a joint sale with the running total of their prices, and shows both.
 * AddSelect and RemoveSelect change the two together, and ResetNum empties them when the bar is
 * enabled or the choice is dropped.
 */
namespace Quarnel;

/// <summary>Counts the runes or tactics that are ticked for a sale, and adds up their prices.</summary>
public sealed class UIRuneMutiSelect : Component
{
    public Button? btnDeSelect, btnSell, btnClose;
    public Label? labelRuneCount, labelTotalPrice;

    readonly List<string> m_selectIdList = [];
    int m_totalPrice;

    public void ResetNum()
    {
        m_totalPrice = 0;
        m_selectIdList.Clear();
        UpdateUI();
    }

    public void AddSelect(string rid, int star, int price)
    {
        // A repeated id is ignored, so its price counts once.
        if (m_selectIdList.Contains(rid)) return;
        m_selectIdList.Add(rid);
        m_totalPrice += price;
        UpdateUI();
    }

    /// <summary>
    /// The price must equal the one given to AddSelect: 100 and 250 make 350, and taking off 100
    /// leaves 250.
    /// </summary>
    public void RemoveSelect(string rid, int star, int price)
    {
        if (!m_selectIdList.Remove(rid)) return;
        m_totalPrice -= price;
        UpdateUI();
    }

    protected override void OnCreated()
    {
        btnDeSelect?.OnClick.Add(HandleOnDeSelectClick);
        btnSell?.OnClick.Add(HandleOnSellClick);
        btnClose?.OnClick.Add(HandleOnDeSelectClick);
    }

    protected override void OnEnabled() => ResetNum();

    void HandleOnDeSelectClick()
    {
        // The screen receives the list itself, not a copy, so ResetNum may empty it only after
        // this call.
        Node.GetUp<GameScreenInventory>()?.DisableMutiSelect(m_selectIdList);
        ResetNum();
    }

    void HandleOnSellClick()
    {
        if (m_selectIdList.Count > 0) Node.GetUp<GameScreenInventory>()?.RequestMutiSell(m_totalPrice);
    }

    void UpdateUI()
    {
        labelRuneCount.Write(m_selectIdList.Count.ToString());
        labelTotalPrice.Write(UIUtility.NumFormat(m_totalPrice));
        btnSell?.Enabled = m_selectIdList.Count > 0;
    }
}
