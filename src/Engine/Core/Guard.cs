namespace Quarnel.Engine;

/// <summary>Runs what must not take its caller with it: a fault is logged with its stack, and the answer is false.</summary>
public static class Guard
{
    public static bool Call(Action what) => Call(what, static action => action());

    /// <summary>With a static lambda this form allocates nothing.</summary>
    public static bool Call<T>(T on, Action<T> what)
    {
        try
        {
            what(on);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }
}
