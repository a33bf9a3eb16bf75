namespace Quarnel;

public sealed partial class UI3DIcon : Component
{
    public void CrossfadeTo2D(float delay) { }
    public void CrossfadeTo3D() { }
}
