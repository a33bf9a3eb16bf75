/*
 * Opens the summon dialog on a made-up hero of rarity SR, given as a single unit instead of a
 * list.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

static class SummonSamples
{
    [Sample(Figures = true)]
    static void HeroSummoned(Node root) => Present(root, new()
    {
        name = "HERO/BOSS_0001_NAME", model = "RIG_thornback", unitClass = UnitClass.HERO, star = 3,
        Rarity = Rarity.SR, iconRarity = "Icon_Rarity_SR", profession = "The Boar Who Ate a Star",
    });

    static void Present(Node root, UIHeroSummonedInfo info)
    {
        // Comes first because the panel asks HeroMgr for the rarity's title and colour.
        HeroMgr.Init();
        Layouts.Make<GameDialogHeroSummoned>(root).OnOpen(new HeroSummonedInfo { info = info });
    }
}
