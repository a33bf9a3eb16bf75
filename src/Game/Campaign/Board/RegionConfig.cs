namespace Quarnel;

public enum CtrlType { Default, PathUnion, LookAt }

/// <summary>Where the camera stands over a chapter, and how it flies there.</summary>
public sealed class RegionConfig
{
    public Vector3 pos;
    public Quaternion rotation = Quaternion.Identity;
    public CameraPath? path;
    public CtrlType ctrlType;
    public Node? lookAtTrans;
    public CampaignRegionBG? bgRegion;
}

/// <summary>A place from which the camera sees several chapters.</summary>
public sealed class ZoomLevelConfig
{
    public Vector3 pos;
    public Quaternion rotation = Quaternion.Identity;
    public int finalChapter;
}
