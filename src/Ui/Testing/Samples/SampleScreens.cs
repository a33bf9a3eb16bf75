/*
 * Puts sample layouts under a given parent, by layout name or by the type of the component that
 * runs them. SampleDialog is a component for layouts that need no more than closing.
 */
namespace Quarnel.Ui.Testing;

static class SampleScreens
{
    [Sample] static void SampleMessage(Node parent) => Layouts.Make("SampleMessage", parent);
    [Sample] static void SamplePrompt(Node parent) => Layouts.Make("SamplePrompt", parent);
    [Sample] static void SampleList(Node parent) => Layouts.Make<SampleList>(parent);
    [Sample] static void SampleTabs(Node parent) => Layouts.Make<SampleTabs>(parent);
    [Sample] static void SampleCard(Node parent) => Layouts.Make<SampleCard>(parent);
    [Sample] static void SampleChat(Node parent) => Layouts.Make("SampleChat", parent);
}

/// <summary>Any of its buttons closes it.</summary>
public sealed class SampleDialog : Component
{
    /// <summary>
    /// A layout may leave out any of these; OnCreated skips those that are null.
    /// </summary>
    public Button? buttonConfirm, buttonCancel, buttonClose;

    protected override void OnCreated()
    {
        buttonConfirm?.OnClick.Add(Close);
        buttonCancel?.OnClick.Add(Close);
        buttonClose?.OnClick.Add(Close);
    }

    /// <summary>
    /// Destroys the node that holds this component, so it belongs on the dialog's top node.
    /// </summary>
    void Close() => Node.Destroy(Node);
}
