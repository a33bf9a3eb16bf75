namespace Quarnel;

/// <summary>The cloth and the foot of a flag on the war map.</summary>
public sealed class UI3DAllianceFlagHelper : Component
{
    public MeshRenderer? flagMesh, flagPedestalMesh;

    public void SetFlagInfo(Texture? flagTexture)
    {
        if (flagTexture != null) flagMesh.OrNone()?.Shared.FirstOrDefault().OrNone()?.Set(Property.PICTURE, flagTexture);
    }
}
