namespace Quarnel;

/// <summary>A row in a hero's preview: an ability of his troop, and the stars at which it comes.</summary>
public sealed class UITroopRandomAbilityItem : Component
{
    public Label? abilityName, abilityDesc;
    public StarRating? star;
    /// <summary>The gap below it, in pixels.</summary>
    public int space;

    public int GetHeight => space + (abilityName != null && abilityDesc != null ? abilityName.Height + abilityDesc.Height : Node.Get<Label>()?.Height ?? 0);

    public void SetInfo(UITroopAbilityInfo? info, int starRate)
    {
        if (info is null) return;
        abilityName.Show(info.troopAbilityName != "");
        abilityName.Write(info.troopAbilityName);
        abilityDesc.Write(info.troopAbility);
        star?.SetStars(starRate);
    }
}
