/*
 * Declares the effect configuration as a data asset without members of its own.
 */
namespace Quarnel;

public sealed class FXConfig : DataAsset;
