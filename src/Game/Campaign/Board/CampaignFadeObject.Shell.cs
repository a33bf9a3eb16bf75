/*
 * Has FadeIn and FadeOut note their names through Unbuilt and fade nothing.
 */
namespace Quarnel;

public partial class CampaignFadeObject : Component
{
    public void FadeIn() => Unbuilt.Note("CampaignFadeObject.FadeIn");

    public void FadeOut(float deadline) => Unbuilt.Note("CampaignFadeObject.FadeOut");
}
