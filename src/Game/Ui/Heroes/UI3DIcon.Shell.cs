namespace Quarnel;

public sealed partial class UI3DIcon : Component
{
    public static bool Use3DIcon => false;

    public void Init(Picture icon2D, Picture icon3D, bool autoChangeTo3D) { }
    public void SetModel(string model, string awakeningType, bool playAnimation) { }
    public void SetTo2D(float targetAlpha) { }
    public void CrossfadeTo2D(float delay) { }
    public void CrossfadeTo3D() { }
}
