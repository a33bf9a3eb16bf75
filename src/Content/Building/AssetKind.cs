namespace Quarnel.Content;

/// <summary>How the engine reads an asset's bytes.</summary>
public enum AssetKind { Text, Texture, Audio, Font, Model, Animation, Effect, EffectPack, Template }
