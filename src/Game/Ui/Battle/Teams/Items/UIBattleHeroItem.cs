/*
 * Draws one unit's portrait: a flat picture, or a second picture that a 3D model can take over,
 * with a frame by rarity. SetInfo is the way in and can be called again for another unit. It first
 * runs CheckForInit, which fills unset picture and frame fields from fixed child paths, and it
 * stops early when there is no unit. ShowModel adds the UI3DIcon to the node at first need and
 * reuses it afterwards.
 */
namespace Quarnel;

/// <summary>A unit's portrait in a list, flat or alive, with the frame of its rarity.</summary>
public class UIBattleHeroItem : Component
{
    const string ANY_PORTRAIT = "icon_infantry";

    public Node? info;      // all that only a unit has
    public Picture? heroIcon, heroIcon3D;
    public Node? frame;
    public bool iconIs3D;
    public bool autoChangeTo3D = true, play3DAnimation = true, playAnimation = true;
    public UI3DIcon? ui3DIcon;

    bool m_partsFound;

    public virtual void SetInfo(UIBattleHeroInfo? hero)
    {
        CheckForInit();
        var isUnit = hero is { unitClass: not UnitClass.UC_NONE };
        info.Show(isUnit);
        // Null and UC_NONE only hide the info node; pictures and frame keep what they last showed.
        if (!isUnit) return;

        // iconIs3D is only a wish: without a second picture the flat one is shown.
        var is3D = iconIs3D && heroIcon3D != null;
        UIUtility.SetTexture(heroIcon, hero!.Icon, ANY_PORTRAIT);
        UIUtility.SetUnitIconGray(heroIcon, 0, hero.unitClass);
        heroIcon.Show(!is3D);
        if (is3D) UIUtility.SetTexture(heroIcon3D, hero.Icon, ANY_PORTRAIT);
        heroIcon3D.Show(is3D);
        if (is3D && hero.model != "" && UI3DIcon.Use3DIcon) ShowModel(hero);
        UIUtility.SetRarityFrame(frame, hero.rarity, hero.unitClass);
    }

    public void Set3DIconShader(Shader shader)
    {
        CheckForInit();
        if (heroIcon3D == null || heroIcon3D.Material?.Shader == shader) return;
        // The old material is copied, so that the new shader does not reach other pictures sharing
        // it.
        heroIcon3D.Material = heroIcon3D.Material is { } old ? new Material(old) { Shader = shader } : new Material(shader);
    }

    /// <summary>What the layout has not named is looked for in its usual place.</summary>
    public void CheckForInit()
    {
        if (m_partsFound) return;
        // Set before the search, so a part that is not found is not looked for again.
        m_partsFound = true;
        heroIcon ??= Node.Child("info/icon_hero")?.Get<Picture>();
        if (heroIcon3D is null)
        {
            heroIcon3D = Node.Child("info/icon_hero_3d")?.Get<Picture>();
            heroIcon3D.Show(false);
        }
        frame ??= Node.Child("hero_frame");
    }

    void ShowModel(UIBattleHeroInfo hero)
    {
        if (ui3DIcon == null)
        {
            ui3DIcon = Node.Add<UI3DIcon>();
            ui3DIcon.Init(heroIcon, heroIcon3D!, autoChangeTo3D);
        }
        ui3DIcon.SetModel(hero.torsoModel, hero.awakeningType, play3DAnimation);
    }
}
