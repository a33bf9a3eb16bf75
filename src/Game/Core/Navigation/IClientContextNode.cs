namespace Quarnel;

/// <summary>Knows how to enter one kind of place.</summary>
public interface IClientContextNode
{
    void SwitchIn(ContextParams param);
    void Update();
}
