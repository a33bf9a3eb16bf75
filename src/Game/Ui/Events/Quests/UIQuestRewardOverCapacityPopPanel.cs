/*
 * Holds a quest's id until btnOkay passes it to the GameScreenQuest above this node; either button
 * then forgets the id and hides the panel.
 */
namespace Quarnel;

/// <summary>Warns of a claim of which some would be lost.</summary>
public sealed class UIQuestRewardOverCapacityPopPanel : Component
{
    public Button btnOkay = null!, btnClose = null!;

    string m_questID = "";

    public void SetContent(string questId) => m_questID = questId;

    protected override void OnCreated()
    {
        btnOkay.OnClick.Add(HandleOkayClick);
        btnClose.OnClick.Add(Close);
    }

    void HandleOkayClick()
    {
        Node.GetUp<GameScreenQuest>()?.HandleQuestContinueClaim(m_questID);
        // Comes after the claim, because Close empties m_questID.
        Close();
    }

    void Close()
    {
        m_questID = "";
        Node.Active = false;
    }
}
