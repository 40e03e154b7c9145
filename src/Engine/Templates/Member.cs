using System.Collections;
using System.Reflection;
using Fennow.Engine.Objects;

namespace Fennow.Engine.Templates;

internal enum MemberUse
{
    /// <summary>Takes an attribute's text.</summary>
    Value,

    /// <summary>Points to an object, a component, a template or a group of such.</summary>
    Reference,
    Event,
}

/// <summary>A public field, property or event of a component.</summary>
internal sealed class Member
{
    private static readonly MethodInfo setterOf = new Func<MethodInfo, Action<object, object?>>(SetterOf<object, object>).Method.GetGenericMethodDefinition();

    private readonly MemberInfo info;
    private Action<object, object?>? setter;

    public Member(MemberInfo info, Type type)
    {
        this.info = info;
        Type = type;
        ItemType = ItemTypeOf(type);
        Naming = info.GetCustomAttribute<ContentReferenceAttribute>();
        IsRequired = info.IsDefined(typeof(System.Runtime.CompilerServices.RequiredMemberAttribute));
        Use = info is EventInfo || type.IsSubclassOf(typeof(Delegate)) ? MemberUse.Event
            : IsReference(ItemType ?? type) ? MemberUse.Reference
            : MemberUse.Value;
    }

    public string Name => char.ToLowerInvariant(info.Name[0]) + info.Name[1..];

    public Type Type { get; }

    /// <summary>Of a list; null for a single value.</summary>
    public Type? ItemType { get; }

    public MemberUse Use { get; }

    /// <summary>Whether a template has to give it, as C# says with the word "required".</summary>
    public bool IsRequired { get; }

    public static bool IsGroup(Type type) => type.IsDefined(typeof(WidgetGroupAttribute));

    /// <summary>What its value names, if anything: a text, a sprite, a font.</summary>
    public ContentReferenceAttribute? Naming { get; }

    public object? Get(object owner) => info is PropertyInfo property ? property.GetValue(owner) : ((FieldInfo)info).GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (info is PropertyInfo { SetMethod: { DeclaringType: { } type } method })
        {
            setter ??= (Action<object, object?>)setterOf.MakeGenericMethod(type, Type).Invoke(null, [method])!;
            setter(owner, value);
        }
        else
        {
            ((FieldInfo)info).SetValue(owner, value);
        }
    }

    public void SetList(object owner, IReadOnlyCollection<object> items)
    {
        if (info is PropertyInfo { CanWrite: false })
        {
            var filled = (IList)Get(owner)!;
            foreach (var item in items)
            {
                filled.Add(item);
            }

            return;
        }

        var array = Array.CreateInstance(ItemType!, items.Count);
        ((ICollection)items.ToArray()).CopyTo(array, 0);
        Set(owner, Type.IsAssignableFrom(array.GetType()) ? array : Activator.CreateInstance(Type, array));
    }

    public void Listen(object owner, Delegate listener)
    {
        if (info is EventInfo happening)
        {
            happening.AddEventHandler(owner, listener);
        }
        else
        {
            Set(owner, Delegate.Combine((Delegate?)Get(owner), listener));
        }
    }

    /// <summary>Reflection's own way compiles a method for each property when it is first used, which an effect's first showing would wait for.</summary>
    private static Action<object, object?> SetterOf<TOwner, TValue>(MethodInfo method)
        where TOwner : class
    {
        var set = method.CreateDelegate<Action<TOwner, TValue?>>();
        return (owner, value) => set((TOwner)owner, value is null ? default : (TValue)value);
    }

    private static Type? ItemTypeOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) && type.GetGenericArguments() is [var item] ? item
        : null;

    private static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type == typeof(Template) || type.IsInterface
        || type.IsAssignableTo(typeof(Transform)) || type.IsAssignableTo(typeof(Component))
        || IsGroup(type);
}
