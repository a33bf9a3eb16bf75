/*
 * Accepts a stat or a changed stat and writes nothing.
 */
namespace Quarnel;

public sealed partial class UIHeroStatEvolvedItem : Component
{
    public void SetInfo(UIHeroStatChangedEntry stat, string newValueStr) { }
    public void SetInfo(UIHeroStatEntry stat, bool isShowRank, string newValueStr) { }
}
