/*
 * Shows one day of the streak as a tile, with texts and picture from the event table and the marks
 * from the record. SetContent keeps the record, and a click opens the day's dialog with it.
 * SetSelectTextureActive compares its id to mark the chosen tile.
 */
namespace Quarnel;

/// <summary>One day of a streak of purchases.</summary>
public sealed class UIContinuousPurchaseItem : Component
{
    const int IN_COLOUR = 0, IN_GREY = 2;

    public Label? title, desc;
    public Button? btnSelect;
    public Picture? texture;
    public Node? selected, notif, claimed;

    ContinuousPurchaseDetailData? m_data;

    public void SetContent(ContinuousPurchaseDetailData? data)
    {
        if (data is null) return;
        m_data = data;
        // A record that does not specify claimed leaves the badge as it was.
        if (data.claimedSpecified) notif.Show(data.canClaim && !data.claimed);
        claimed.Show(data.claimed);
        // Without an id that the table knows, the marks above are already set, but texts and
        // picture stay untouched.
        if (!data.idSpecified || MgrResContinuousPurchaseEvent.GetContinuousPurchaseEventInfo(data.id) is not { } row) return;
        title.Write(UIUtility.GetLocal(row.title));
        desc.Write(UIUtility.GetLocal(row.desc));
        UIUtility.SetTexture(texture, row.texture, "missing_texture");
        UIUtility.SetIconGray(texture, data.claimed ? IN_GREY : IN_COLOUR);
    }

    /// <summary>
    /// Ids are compared, not objects, so a newer record of the same day still matches. Null or a
    /// record without an id takes the mark off.
    /// </summary>
    public void SetSelectTextureActive(ContinuousPurchaseDetailData? selectedData) =>
        selected.Show(selectedData is { idSpecified: true } && selectedData.id == m_data?.id);

    protected override void OnCreated() => btnSelect?.OnClick.Add(HandleBtnSelectOnClick);

    void HandleBtnSelectOnClick() => GameUI.OpenDialog("ContinuousPurchaseItem", m_data, "open_continuous_purchase_item");
}
