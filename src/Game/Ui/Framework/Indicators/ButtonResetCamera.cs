/*
 * A click resets the city camera, if there is one.
 */
namespace Quarnel;

public sealed class ButtonResetCamera : Component
{
    void OnClick() => GameCore.CityCamera?.ResetCamera();
}
