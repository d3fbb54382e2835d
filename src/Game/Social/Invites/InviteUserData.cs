namespace Lumo;

/// <summary>Somebody on the platform who can be invited.</summary>
public sealed class InviteUserData : BaseData<InviteUserData>
{
    public string Name { get; set; } = "";
    public string ProviderKey { get; set; } = "";
    public string IconURL { get; set; } = "";

    public override InviteUserData SetData(DBResult r)
    {
        Name = PlayerProfile.CleanName(r.GetValue("NAME", ""));
        ProviderKey = r.GetValue("PROVIDER_KEY", "");
        IconURL = r.GetValue("ICON_URL", "");
        return this;
    }
}
