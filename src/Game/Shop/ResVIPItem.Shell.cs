/*
 * Holds values of a VIP level; portriats is null until set.
 */
namespace Quarnel;

public sealed partial class ResVIPItem
{
    public string[]? portriats;

    public int level;
    public float propsDiscount;
}
