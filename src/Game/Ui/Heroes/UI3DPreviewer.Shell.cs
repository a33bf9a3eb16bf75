/*
 * Accepts the description of a model to preview and does nothing with it.
 */
namespace Quarnel;

public sealed partial class UI3DPreviewer : Component
{
    public void SetModel(string? model, string awakeningType, bool playAnimation, bool isTroop, bool disableEmote, UnitClass unitClass, UnitType unitType, bool dye, Element element) { }
}
