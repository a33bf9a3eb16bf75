namespace Quarnel.Content;

/// <summary>A two-legged skeleton from its measures (metres). Names and axes are the same for all, so every clip fits.</summary>
public sealed record Stature
{
    public float Hip = .685f, Waist = .120f, Trunk = .150f, Neck = .215f, Throat = .045f;
    public float Shoulder = .215f, ShoulderUp = .155f, Upper = .225f, Fore = .205f;
    public float Stride = .105f, Thigh = .290f, Shin = .275f;
    public string Sizes = "head 1.13|hand 1.16|foot 1.12|held 1.12";

    /// <summary>Further bones of one figure, one a line: a lamp that hangs, a wheel that turns.</summary>
    public string More = "";

    public Rig Rig() => new(FormattableString.Invariant($"""
        hips - 0 {Hip} 0
        spine hips 0 {Waist} 0
        chest spine 0 {Trunk} 0
        neck chest 0 {Neck} -.012
        head neck 0 {Throat} .012
        arm* chest {Shoulder} {ShoulderUp} -.005
        fore* arm* 0 {-Upper} 0
        hand* fore* 0 {-Fore} 0
        held* hand* 0 -.075 .01
        thigh* hips {Stride} -.03 0
        shin* thigh* 0 {-Thigh} .01
        foot* shin* 0 {-Shin} -.01
        cape chest 0 .17 -.14 cloth
        cape2 cape 0 -.34 -.02 cloth
        grip heldR 0 0 0
        {More}
        """), "armL 0 0 48|armR 0 0 -48|thighL 0 0 7|thighR 0 0 -7", Sizes);
}
