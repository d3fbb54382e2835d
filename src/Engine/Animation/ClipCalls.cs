using System.Reflection;

namespace Engine;

/// <summary>Calls the methods that stand on a clip's time line.</summary>
static class ClipCalls
{
    const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Makes all calls from one time on until just before another.</summary>
    public static void Make(Animator animator, AnimationClip clip, bool isLooping, double from, double to)
    {
        var round = isLooping ? Math.Floor(from / clip.Length) * clip.Length : 0;
        do
        {
            foreach (var call in clip.Events)
            {
                if (round + call.Time >= from && round + call.Time < to)
                    Make(animator, clip, call);
            }
            round += clip.Length;
        } while (isLooping && round < to);
    }

    /// <summary>Reports the calls whose method no component on the animator's object has.</summary>
    public static void Check(Animator animator, AnimationClip clip)
    {
        foreach (var call in clip.Events)
            Find(animator, clip, call);
    }

    static void Make(Animator animator, AnimationClip clip, ClipEvent call)
    {
        if (Find(animator, clip, call) is not var (component, method))
            return;
        var arguments = Array.ConvertAll(method.GetParameters(), p =>
            TextValues.Read(p.ParameterType, call.Argument ?? "", Resources.BuiltIn)
        );
        Guard.Run(component, c => method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, arguments, null));
    }

    static (Component Component, MethodInfo Method)? Find(Animator animator, AnimationClip clip, ClipEvent call)
    {
        foreach (var component in animator.Object.Components)
        {
            foreach (var method in component.GetType().GetMethods(Instance))
            {
                if (method.Name == call.Method && method.GetParameters().Length == (call.Argument is null ? 0 : 1))
                    return (component, method);
            }
        }
        var message = $"{animator.Object.Path} has no method \"{call.Method}\"";
        Template.Report(new TemplateFault(clip.File, call.Line, message));
        return null;
    }
}
