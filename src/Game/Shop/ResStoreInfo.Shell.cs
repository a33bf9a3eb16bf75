/*
 * Holds a store's names and building; the texts start empty, not null.
 */
namespace Quarnel;

public sealed partial class ResStoreInfo
{
    public string storeName = "", dockedIcon = "";
    public BuildingType buildingType;
}
