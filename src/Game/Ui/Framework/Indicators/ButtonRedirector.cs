namespace Quarnel;

/// <summary>Hands its click on to another node, or to everything above the button.</summary>
public sealed class ButtonRedirector : Component
{
    public Node? target;
    public string message = "OnClick";

    /// <summary>All of its own node has heard the click already.</summary>
    void OnClick()
    {
        if (target != null) target.Send(message);
#pragma warning disable RS0030 // the layout says what to send
        else (message == nameof(OnClick) ? Node.Parent : Node)?.SendUp(message);
#pragma warning restore RS0030
    }
}
