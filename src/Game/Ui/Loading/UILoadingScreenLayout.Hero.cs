namespace Quarnel;

public sealed partial class UILoadingScreenLayout
{
    public Node? modelRoot;
    public Label? modelName, specialization, story, attackPowerRate, attackCycleTimeRate, healthRate, defenseRate, commandRate, energyGenRate;
    public Picture? attackPowerRateIcon, attackCycleTimeRateIcon, healthRateIcon, defenseRateIcon, commandRateIcon, energyGenRateIcon;

    UILoadingHeroInfo? m_heroInfo;
    bool m_loaded;

    public bool SameHero(UILoadingHeroInfo? heroInfo) => m_heroInfo is not null && heroInfo is not null && m_heroInfo.model == heroInfo.model;

    void ShowHero(UILoadingHeroInfo hero)
    {
        if (modelRoot is not null)
        {
            m_loaded = true;
            QUtility.ClearChildren(modelRoot);
            CharacterLoader.BeginLoad(hero.model, CharacterDef.LoadType.Preview, OnHeroLoaded);
        }
        Write(modelName, UIUtility.GetLocal(hero.name));
        Write(specialization, hero.profession);
        Write(story, UIUtility.GetLocal(hero.story));
        Rate(attackPowerRate, hero.attackPowerRate, attackPowerRateIcon, hero.attackPowerRateIcon);
        Rate(attackCycleTimeRate, hero.attackSpeedRate, attackCycleTimeRateIcon, hero.attackSpeedRateIcon);
        Rate(healthRate, hero.healthRate, healthRateIcon, hero.healthRateIcon);
        Rate(defenseRate, hero.defenseRate, defenseRateIcon, hero.defenseRateIcon);
        Rate(commandRate, hero.commmandRate, commandRateIcon, hero.commmandRateIcon);
        Show(commandRate?.Node, hero.unitClass != UnitClass.TROOP);
    }

    void OnHeroLoaded(Node? character, object? passby, bool isPlaceholder)
    {
        if (modelRoot == null || character == null) return;
        character.SetParent(modelRoot, keepWorld: false);
        (character.LocalPosition, character.LocalRotation, character.LocalScale) = (default, default, Vector3.One);
        if (character.GetDown<Animator>() is { } pose) pose.Speed = 0;
    }

    static void Rate(Label? label, string key, Picture? picture, string? icon)
    {
        if (label is not null) UIUtility.SetLocal(label, key);
        if (picture is not null) UIUtility.SetImage(picture, icon);
    }
}
