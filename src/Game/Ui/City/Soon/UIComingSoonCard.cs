/*
 * Shows the topic that belongs to a name and reports both of its buttons as one leave event; the
 * owner of the card decides what leaving means.
 */
namespace Quarnel;

/// <summary>Tells the player what will be here one day.</summary>
public sealed class UIComingSoonCard : Component
{
    public Label labelTitle = null!, labelText = null!;
    public Picture picture = null!;
    public Button buttonBack = null!, buttonClose = null!;

    public event Action? OnLeave;

    public void Tell(string? screenOrDialog)
    {
        // A null or unknown name leaves the earlier title, text and picture standing.
        if (ComingSoon.TopicOf(screenOrDialog) is not { } topic) return;
        (labelTitle.Text, labelText.Text) = (UIUtility.GetLocal(topic.Title), UIUtility.GetLocal(topic.Text));
        UIUtility.SetTexture(picture, topic.Picture);
    }

    protected override void OnCreated()
    {
        buttonBack.OnClick.Add(Leave);
        buttonClose.OnClick.Add(Leave);
    }

    void Leave() => OnLeave?.Invoke();
}
