/*
 * Carries an ability's awakening type, title, icon and description as plain, changeable strings.
 */
namespace Quarnel;

public sealed partial class AwakeningTrialAbility
{
    public string awakeningType = "", abilityTitle = "", abilityIcon = "", abilityDesc = "";
}
