/*
 * A data asset type of its own that adds no members.
 */
namespace Quarnel;

public sealed class AbilityFXPack : DataAsset;
