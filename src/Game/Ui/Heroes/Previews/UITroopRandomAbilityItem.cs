namespace Quarnel;

/// <summary>An ability of a troop as a line of text, as high as its words.</summary>
public sealed class UITroopRandomAbilityItem : Component
{
    public Label abilityName = null!, abilityDesc = null!;
    public StarRating? star;
    public int space = 20;

    public int GetHeight => space + abilityName.Height + abilityDesc.Height;

    public void SetInfo(UITroopAbilityInfo? info, int starRate)
    {
        if (info is null) return;
        abilityName.Show(info.troopAbilityName != "");
        abilityName.Text = info.troopAbilityName;
        abilityDesc.Text = info.troopAbility;
        star?.SetStars(starRate);
    }
}
