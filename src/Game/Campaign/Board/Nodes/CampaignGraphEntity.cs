namespace Quarnel;

/// <summary>A thing on the board that stands for a stop, and knows how far the player has come there.</summary>
public abstract class CampaignGraphEntity : Component
{
    public string keyName = "";

    public virtual bool IgnoreDifficulty => false;

    public virtual bool IsStandalone => false;

    public virtual ResCampaignInfo? Info => CampaignMgr.GetResCampaignInfo(keyName);

    public virtual bool IsFinished => CampaignMgr.IsCampaignFinished(UniqueId, checkStar: false);

    public virtual bool CanDoCampaign => CampaignMgr.CanDoCampaign(UniqueId);

    public virtual bool CanChallenge => CampaignMgr.CanChallengeCampaign(keyName, 1);

    public bool IsAnyFinish =>
        IgnoreDifficulty ? IsFinished : CampaignMgr.IsCampaignFinished(CampaignMgr.CorrectUnique(keyName, 1), checkStar: false);

    public int Stars => CampaignMgr.GetStars(UniqueId);

    protected string UniqueId => IgnoreDifficulty ? keyName : CampaignMgr.GetUniqueCampaignIdBySelectedDiff(keyName);
}
