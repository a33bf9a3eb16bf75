/*
 * Moves its node to the layer "Hidden" when the summon dialog opens and back to its own layer when
 * that dialog closes or this component is disabled. The way back relies on m_layer, read once at
 * creation.
 */
namespace Quarnel;

/// <summary>Hides a screen while new units are presented in front of it.</summary>
public sealed class BehindSummon : Component
{
    int m_layer;

    protected override void OnCreated()
    {
        // Read before the events are subscribed, so that "Hidden" is not taken for the node's own
        // layer.
        m_layer = Node.Layer;
        GameUI.OnDialogOpened += HandleDialogOpened;
        GameUI.OnDialogClosed += HandleDialogClosed;
    }

    /// <summary>The presentation may outlast the screen.</summary>
    protected override void OnDisabled()
    {
        if (GameUI.IsVisible && !GameCore.IsQuiting) Node.SetLayer(m_layer);
    }

    protected override void OnDestroyed()
    {
        // The events are static and would otherwise keep calling a destroyed component.
        GameUI.OnDialogOpened -= HandleDialogOpened;
        GameUI.OnDialogClosed -= HandleDialogClosed;
    }

    void HandleDialogOpened(string? dialog, string context)
    {
        if (IsLive && dialog == GameDialogHeroSummoned.NAME) Node.SetLayer(Layers.Find("Hidden"));
    }

    void HandleDialogClosed(string? dialog, string context)
    {
        if (IsLive && dialog == GameDialogHeroSummoned.NAME) Node.SetLayer(m_layer);
    }
}
