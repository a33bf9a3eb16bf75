namespace Quarnel;

/// <summary>Turns the hero viewer's main stage by a degree for each pixel that is dragged on its node.</summary>
public sealed class HeroViewerController : Component
{
    protected override void OnCreated() => Node.GetOrAdd<Trigger>().OnDrag.Add(static delta => HeroViewer.Instance?.ViewRotate(-delta.X));
}
