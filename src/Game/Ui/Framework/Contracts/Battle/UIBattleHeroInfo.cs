namespace Quarnel;

/// <summary>A unit as every battle list, tip and report shows it.</summary>
public abstract class UIBattleHeroInfo
{
    public UnitType unitType;
    public UnitClass unitClass;
    public string heroProfession = "", preamble = "", Icon = "", roleIcon = "", model = "", awakeningType = "", torsoModel = "";
    public int starRating, level, abilityLevel;
    public int row, column;  // in a formation
    public int power;
    public bool notShowPreview;
    public string troopModel = "", troopIcon = "";
    public Rarity rarity;
    public string m_bestAwakenType = "", raceIcon = "", rarityIcon = "";
    public float rotate;
    public Vector3 localPosition, localScale;
    public bool useLocalPosition, useLocalScale;
    public Element element;

    public string BestAwakenType
    {
        get => m_bestAwakenType != "" ? m_bestAwakenType : awakeningType;
        set => m_bestAwakenType = value;
    }

    /// <summary>Its entry in a group of models.</summary>
    public HeroGroupViewer.HeroInfo ToGroupViewerInfo() => new(model, awakeningType, row, column, unitClass == UnitClass.STRUCTURE, notShowPreview,
        rotate, localPosition, useLocalPosition, localScale, useLocalScale, element);
}

/// <summary>One of the player's units in a battle list.</summary>
public class UIBattlePlayerHeroInfo : UIBattleHeroInfo
{
    public float hpRate;  // what is left, from 0 to 1
    public string id = "";
    public HeroItemStatus status;
    public bool isEnemy, useStatus, isLock;
    public string lockTip = "";
    public string lockSign = "";  // the tip in short, written on the slot
    public bool isNew;
}

/// <summary>An enemy, or any unit in a tip.</summary>
public class UIBattlePveHeroInfo : UIBattleHeroInfo
{
    public bool isBoss;
    public string name = "", defId = "", description = "";
    public UIHeroAbilityTipsInfo? ability;
    public string energyGrowsRate = "", ownerName = "";
    public bool showOwnerName;
    public string ownerId = "";
}

public sealed class UIArtifactHeroInfo : UIBattleHeroInfo;

public sealed class UIHeroAbilityTipsInfo
{
    public string abilityName = "";
    public int abilityLevel;
    public string desc = "";
    public int abilityEnergyCost;
    public string abilityIcon = "";
}
