using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>One painted piece of wood: an outline, its colour and how wide its edge is cut.</summary>
/// <param name="IsSoft">Light or smoke, blurred by the width of the cut.</param>
/// <param name="IsInside">Seen only within the piece below.</param>
sealed record IconPiece(SKPath Path, SKColor Colour, float Chamfer, bool Glows, bool IsSoft, bool IsInside)
{
    /// <summary>Whether it has a shadow and an outline of its own.</summary>
    public bool IsSolid => !IsSoft && !IsInside;
}

/// <summary>What an icon lies on.</summary>
/// <param name="Metal">"-" for a plate that only cuts the picture.</param>
/// <param name="Fit">The share of the field that the picture fills; at 1 it is seen through the plate like through a window.</param>
/// <param name="Line">How thick its outlines are.</param>
sealed record Plate(string Metal, string Enamel, float Fit, float Line, SKPath Path)
{
    public bool IsBare => Metal == "-";
}
