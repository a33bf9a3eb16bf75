/*
 * Adds two calls without arguments or results to the city camera's interface.
 */
namespace Quarnel;

public partial interface ICityCamera
{
    void ResetSelection();
    void ResetCamera();
}
