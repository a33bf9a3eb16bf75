/*
 * Carries the id by which a strip finds an entry again.
 */
namespace Quarnel;

public class UISelectItemBaseInfo
{
    public string id = "";
}
