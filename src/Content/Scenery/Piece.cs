namespace Quarnel.Content;

/// <summary>A part of a place that is drawn, or left out, by itself.</summary>
public sealed record Piece(string Name, Model Model, bool CastsShadow = true);
