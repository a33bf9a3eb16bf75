/*
 * Holds a named entry with its count range, weight and rate.
 */
namespace Quarnel;

public partial class ResEndNode
{
    public string name = "";
    public int countMin, countMax, weight;
    public float rate;
}
