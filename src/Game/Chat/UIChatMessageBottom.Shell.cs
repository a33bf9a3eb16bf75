/*
 * Offers three anchor positions; SetPosition takes one and moves nothing.
 */
namespace Quarnel;

public sealed partial class UIChatMessageBottom : Component
{
    public enum AnchorPos { None, Bottom, Top }

    public void SetPosition(AnchorPos pos) { }
}
