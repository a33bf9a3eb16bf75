/*
 * Turns a model into a citizen of the city. SetupCharacter places it under this node, then sees to
 * its animation receiver, its behaviour tree and its CityVisualEntity. Components that the model
 * already has are reused, so a second call adds no second tree or entity.
 */
namespace Quarnel;

public sealed partial class CityTroopVisual
{
    /// <summary>Makes a citizen of a model.</summary>
    public CityVisualEntity SetupCharacter(Node obj, SetupParam param)
    {
        obj.SetParent(Node, keepWorld: false);
        obj.Position = INIT_TROOP_VISUAL_POS;
        obj.Rotation = Quaternion.Identity;
        obj.Name = $"EntityOf_{param.tag}";
        SetupAnimation(obj);
        if (param.type != "ScheduledMerchant") SetupBehaviorTree(obj);      // he flies
        return SetupVisualEntity(obj, param);
    }

    /// <summary>Without a soldier the receiver swallows what the clips tell.</summary>
    static void SetupAnimation(Node obj)
    {
        obj.GetOrAdd<SoldierAnimEvents>();
    }

    TreeRunner SetupBehaviorTree(Node obj)
    {
        // A runner that the model brings keeps its own asset.
        if (obj.Get<TreeRunner>() is { } own) return own;
        // Added disabled and told not to start when enabled, so setup alone does not run the tree.
        var tree = obj.Add<TreeRunner>();
        (tree.StartWhenEnabled, tree.Enabled) = (false, false);
        tree.Asset = m_behavior;
        return tree;
    }

    CityVisualEntity SetupVisualEntity(Node obj, SetupParam param)
    {
        // Returns before the rest, so a repeated call neither replaces the tap handler nor adds to
        // the scale twice.
        if (obj.Get<CityVisualEntity>() is { } known) return known;
        var entity = obj.Add<CityVisualEntity>();
        entity.init_param = param.entityParam;
        if (param is SetupSelectedParam selected) MakeTappable(obj, entity, selected);
        switch (param.type)
        {
            case "DailyChallenge": DailyChallengeMgr.SetDailyChallengeHeroObj(obj, param); break;
            case "SpecialChallenge": SpecialChallengeMgr.SetHeroObj(obj, param); break;
            case "ScheduledMerchant": StoreMgr.SetHeroObj(obj, param); break;
        }
        return entity;
    }

    void MakeTappable(Node obj, CityVisualEntity entity, SetupSelectedParam param)
    {
        entity.SetOnSelect(param.OnSelected);
        var shape = obj.GetOrAdd<BoxCollider>();
        (shape.Size, shape.Centre) = (param.colliderSize, param.colliderCenter);
        // On the buildings' layer, a ray cast for that layer can hit the citizen too.
        if (Node.Parent?.Child("Buildings") is { } buildings) obj.SetLayer(buildings.Layer);
        // Added, not multiplied: a scale of 1 and an addition of 0.2 give 1.2.
        obj.LocalScale += param.localScaleAdd;
    }
}
