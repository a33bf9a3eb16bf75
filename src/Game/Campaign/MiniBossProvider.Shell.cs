/*
 * Keeps a boss and a difficulty in open fields.
 */
namespace Quarnel;

public sealed partial class MiniBossProvider
{
    public MiniBoss? m_info;
    public int m_difficulty;
}
