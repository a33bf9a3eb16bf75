/*
 * Shows the awakening part of an owned hero's card. ShowAwakening is called at the end of
 * ShowOwned, writes the text or progress that belongs to the hero's state, and then switches each
 * widget on or off. Shards get a bar and a counter, a scroll or a running awakening gets a line of
 * text, and a finished choice gets the names of the awakening and its ability.
 */
namespace Quarnel;

/// <summary>How far an owned hero is on the way to his awakening.</summary>
public sealed partial class UIHeroCouncilListItem
{
    void ShowAwakening(UIHeroCouncilInfoUnlocked hero)
    {
        var state = hero.state;
        var isReady = AwakeningMgr.CanAwakening(hero.id, allowZeroShard: false);
        switch (state)
        {
            case UIHeroAwakenState.HasShard: ShowShards(hero, isReady); break;
            case UIHeroAwakenState.HasScroll: awakeningDesc.Write(UIUtility.GetLocal($"AWAKENING/{hero.awakeningType}_AVAILABLE")); break;
            case UIHeroAwakenState.InProgress: awakeningDesc.Write(UIUtility.GetLocal($"AWAKENING/{hero.awakeningType}_IN_PROGRESS")); break;
            case UIHeroAwakenState.Ability: ShowAbility(hero.id); break;
        }
        if (state != UIHeroAwakenState.None && hero.awakeningType != "" && iconAwakening != null)
            UIUtility.SetImage(iconAwakening, MgrResAwakeningInfo.GetShardFrame(hero.awakeningType), "missing_texture");
        // The widgets are set both ways on each call, because a card can be given another hero and
        // must not keep the former one's parts.
        progressBar.Show(state == UIHeroAwakenState.HasShard);
        // The parent is switched rather than the icon, so whatever surrounds the icon goes with
        // it.
        iconAwakening.OrNone()?.Parent.Show(state != UIHeroAwakenState.None);
        awakeningDesc.Show(state is UIHeroAwakenState.HasScroll or UIHeroAwakenState.InProgress);
        awakeningAbility.Show(state == UIHeroAwakenState.Ability);
        iconAwakeningShard.Show(!isReady && state == UIHeroAwakenState.HasShard);
        awakeningRoot.Show(isReady && state != UIHeroAwakenState.None);
        // The table is laid out last, once it is settled which parts are visible.
        tableRoot?.Reposition();
    }

    void ShowShards(UIHeroCouncilInfoUnlocked hero, bool isReady)
    {
        if (!isReady && iconAwakeningShard != null) UIUtility.SetImage(iconAwakeningShard, MgrResAwakeningInfo.GetShardFrame(hero.awakeningType), "missing_texture");
        var needed = MgrResAwakeningInfo.GetUnlockCount(hero.awakeningType);
        // The cast keeps the fraction, so 15 of 60 gives 0.25, and the floor of 1 keeps a needed
        // count of 0 from dividing by zero.
        progressBar?.Value = (float)hero.shardCount / Math.Max(1, needed);
        progressBar?.Node.Child("value_shard")?.Get<Label>().Write($"{hero.shardCount}/{needed}");
    }

    void ShowAbility(string heroId)
    {
        if (HeroMgr.GetMemHero(heroId)?.awakening is not { selectedSpecified: true } awakening) return;
        // The ability depends on both the chosen type and the hero. The text is written only when
        // its id and its data are found.
        if (MgrResAwakening.GetAwakeningAbilityFromType(awakening.selected, heroId) is not { Length: > 0 } id || AbilityData.GetAbilityData(id) is not { } ability) return;
        awakeningAbility.Write($"{MgrResAwakeningInfo.GetAwakeningNameLocalized(awakening.selected)}\n{UIUtility.GetLocal(ability.DisplayName)}");
    }
}
