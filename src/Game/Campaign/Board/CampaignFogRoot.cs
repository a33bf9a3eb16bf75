namespace Quarnel;

/// <summary>Its children are the clouds over one chapter.</summary>
public sealed class CampaignFogRoot : Component
{
    public void ClearThenInactive() => Hide();

    public void Hide() => ShowPieces(false);

    public void Recovery() => ShowPieces(true);

    void ShowPieces(bool show)
    {
        foreach (var piece in Node.Children) piece.Active = show;
    }
}
