using SkiaSharp;

namespace Quarnel.Content.Pictures;

/// <summary>One painted piece of wood: an outline, its colour and how deep its edge is cut.</summary>
public sealed record IconPiece(SKPath Path, SKColor Colour, float Bevel, bool Glows, bool Soft, bool Inside);

/// <summary>What an icon lies on: its outline, its enamel and how much of it the picture fills.</summary>
public sealed record Plate(string Name, string Metal, string Enamel, float Fit, float Line, SKPath Path);
