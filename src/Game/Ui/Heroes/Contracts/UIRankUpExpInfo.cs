namespace Quarnel;

/// <summary>A tower's rank experience before and after a gain.</summary>
public sealed class UIRankUpExpInfo
{
    public int oldExp, oldExpMax, newExp, newExpMax;
    public UIHeroSelectInfo? auxiliaryInfo;

    public float oldRate => Rate(oldExp, oldExpMax);
    public float newRate => Rate(newExp, newExpMax);

    static float Rate(int exp, int max) => max == 0 ? 1 : (float)exp / max;
}
