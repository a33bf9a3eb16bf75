/*
 * Holds a label colour, which starts with all components zero.
 */
namespace Quarnel;

public sealed partial class ResHeroElement
{
    public Vector4 labelColor;
}
