/*
 * Answers that 3D icons are not in use, and accepts models and crossfades without acting on them;
 * both subclasses inherit this.
 */
namespace Quarnel;

public partial class UI3DIcon : Component
{
    public static bool Use3DIcon => false;

    public void Init(Picture? icon2D, Picture icon3D, bool autoChangeTo3D) { }
    public void SetModel(string model, string? awakeningType, bool playAnimation) { }
    public void CrossfadeTo2D(float delay) { }
    public void CrossfadeTo3D() { }
}

public sealed partial class UI3DIconForTroop : UI3DIcon;

public sealed partial class UI3DIconForUnit : UI3DIcon;
