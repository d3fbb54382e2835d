/*
 * Exposes the MultiPlayManager component on Common's own object, adding it when absent.
 */
namespace Lumo;

public sealed partial class Common
{
    public MultiPlayManager MultiPlayManager => Object.GetOrAdd<MultiPlayManager>();
}
