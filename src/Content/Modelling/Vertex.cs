using System.Numerics;

namespace Quarnel.Content;

/// <summary>A corner of a model on the bench.</summary>
public struct Vertex
{
    public Vector3 Place, Normal, Colour;

    /// <summary>How much of the sky it sees: 1 free, 0 closed in.</summary>
    public float Shade;

    /// <summary>Above 0 an edge worn light, below 0 a groove. Paint turns it into colour.</summary>
    public float Worn;

    public float Metal, Gloss, Glow;

    /// <summary>1 where the colour of the figure's side goes.</summary>
    public float Team;

    /// <summary>The bones that move it; Bone has a share of 0 to 1, Other the rest.</summary>
    public int Bone, Other;
    public float Share;

    /// <summary>How much light of nearby lamps reaches it at dusk.</summary>
    public float Lamplight;

    /// <summary>Set on faces seen through narrow gaps: they stay although they are nearly hidden.</summary>
    public bool Stays;
}
