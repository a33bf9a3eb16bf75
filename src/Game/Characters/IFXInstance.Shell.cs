namespace Quarnel;

public partial interface IFXInstance
{
    Node Node { get; }
    FXConfig? Config { get; }
}
