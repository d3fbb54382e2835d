namespace Engine;

/// <summary>Checks that names and paths can't lead out of the folder they are used in.</summary>
public static class PackagePath
{
    const int Longest = 200;

    /// <summary>A name such as "character_1001_3d": one step, no folders.</summary>
    public static bool IsName(string name) => IsPath(name) && !name.Contains('/');

    /// <summary>A path such as "Effects/coin.png": steps of letters, digits and a few marks, none of them hidden.</summary>
    public static bool IsPath(string path) => path.Length <= Longest && path.Split('/').All(IsStep);

    static bool IsStep(string step) =>
        step.Length > 0
        && step[0] != '.'
        && step.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '.' or '@');
}
