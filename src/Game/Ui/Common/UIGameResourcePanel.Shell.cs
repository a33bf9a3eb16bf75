/*
 * Accepts a call to set resources and changes nothing, whatever isInit says.
 */
namespace Quarnel;

public sealed partial class UIGameResourcePanel : Component
{
    public void SetResource(bool isInit) { }
}
