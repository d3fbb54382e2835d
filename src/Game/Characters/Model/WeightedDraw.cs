namespace Lumo;

static class WeightedDraw
{
    /// <summary>The first choice at which the sum of the weights reaches the roll.</summary>
    public static T Pick<T>(ReadOnlySpan<(T Choice, float Weight)> weights, int roll, T otherwise)
    {
        var sum = 0f;
        foreach (var (choice, weight) in weights)
        {
            sum += weight;
            if (sum >= roll)
                return choice;
        }
        return otherwise;
    }
}
